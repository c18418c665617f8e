/*
 * Applies the rules of following and blocking to one player's FollowBook, read once when the
 * object is made. A follow stands in two books, among the follows of one player and the followers
 * of the other, so Follow, Unfollow and TakeAnswers change and store both. Block changes only the
 * player's own book. Answers of residents are entered only when TakeAnswers runs, so callers run
 * it before they read followers.
 */
using System.Text.Json.Nodes;

namespace Tomoshibi.Backend;

/// <summary>A player's follows with their rules. Changes last at once, for both sides.</summary>
public sealed class Follows
{
    public const int MostBlocked = 50;
    /// <summary>
    /// The sum that RelationTo gives when both follow: 1 for the player and 2 for the other.
    /// </summary>
    const int Friends = 3;

    readonly Request request;
    readonly FollowBook book;

    public Follows(Request request)
    {
        this.request = request;
        book = request.Player.Get<FollowBook>();
    }

    public FollowBook.Circle Road => book.Road;
    public FollowBook.Circle Race => book.Race;
    public IReadOnlyCollection<long> Blocked => book.Blocked;

    long Now => request.Now.ToUnixTimeMilliseconds();

    public bool AreFriends(long id, bool inRaces) => (inRaces ? Race : Road).RelationTo(id) == Friends;

    /// <summary>Neither wants to leave the other alone.</summary>
    public bool MayMeet(long id) => !book.Blocked.Contains(id) && !BookOf(id).Blocked.Contains(request.Player.Id);

    /// <summary>Whether the player is to be asked if he wants to follow whoever has helped him: once a day, and only where he can.</summary>
    public bool Suggest(long helper)
    {
        // The other player's book is read only by MayMeet, which therefore stands last. A helper
        // of 0 gets no question.
        if (helper == 0 || book.AskedOn == GameDay.Of(request.Now) || Road.Follows.ContainsKey(helper) || Road.Follows.Count >= Members.Follows
            || !MayMeet(helper))
            return false;
        // The day is marked only when the answer is yes, so a helper who doesn't qualify doesn't
        // use up the day's question.
        book.AskedOn = GameDay.Of(request.Now);
        request.Player.Set(book);
        return true;
    }

    /// <returns>How many the player followed before.</returns>
    public int Follow(long id, bool inRaces)
    {
        var (circle, other) = (inRaces ? Race : Road, BookOf(id));
        var before = circle.Follows.Count;
        if (id == request.Player.Id)
            throw new Refusal("errors.parameter.invalid");
        if (other.Blocked.Contains(request.Player.Id))
            throw new Refusal("errors.follow.blocked");
        // Stands before the limit, so repeating a follow with a full list returns the count and
        // isn't refused. It stands after the block, so somebody who has been blocked is refused
        // even if he follows already.
        if (circle.Follows.ContainsKey(id))
            return before;
        if (before >= Members.Follows)
            throw new Refusal("errors.follow.overlimit");

        circle.Follows[id] = Now;
        request.Player.Set(book);
        (inRaces ? other.Race : other.Road).Followers[request.Player.Id] = Now;
        var owner = MemberOperations.Other(request, id);
        // Stores the other side of the follow. Without it the two books would disagree, and
        // RelationTo would differ depending on who asks.
        owner.Player.Set(other);
        Tell(owner, request);
        return before;
    }

    /// <returns>How many the player followed before.</returns>
    public int Unfollow(long id, bool inRaces)
    {
        var (circle, other) = (inRaces ? Race : Road, MemberOperations.Other(request, id).Player);
        var before = circle.Follows.Count;
        // Without such a follow, neither book is written.
        if (!circle.Follows.Remove(id))
            return before;
        request.Player.Set(book);
        var theirs = other.Get<FollowBook>();
        (inRaces ? theirs.Race : theirs.Road).Followers.Remove(request.Player.Id);
        other.Set(theirs);
        return before;
    }

    /// <returns>How many there were before.</returns>
    public int Block(long id, bool isBlocked)
    {
        var before = book.Blocked.Count;
        MemberOperations.Other(request, id);
        if (id == request.Player.Id)
            throw new Refusal("errors.parameter.invalid");
        // Only a new block can exceed the limit; blocking somebody again with 50 blocked passes
        // and changes nothing.
        if (isBlocked && before >= MostBlocked && !book.Blocked.Contains(id))
            throw new Refusal("errors.block.overlimit");
        // Add and Remove return whether the set changed, so the book is stored only then. Follows
        // in either direction stay as they are.
        if (isBlocked ? book.Blocked.Add(id) : book.Blocked.Remove(id))
            request.Player.Set(book);
        return before;
    }

    /// <summary>What answers about that player tell.</summary>
    public void Describe(long id, JsonObject answer)
    {
        answer["relation"] = Road.RelationTo(id);
        answer["multi_relation"] = Race.RelationTo(id);
        answer["block"] = book.Blocked.Contains(id);
    }

    public void DescribeCounts(JsonObject answer)
    {
        answer["curr_follow_cnt"] = book.Road.Follows.Count;
        answer["curr_multi_follow_cnt"] = book.Race.Follows.Count;
        answer["max_follow_cnt"] = Members.Follows;
        answer["curr_follower_cnt"] = book.Road.Followers.Count;
    }

    FollowBook BookOf(long id) => MemberOperations.Other(request, id).Player.Get<FollowBook>();

    /// <summary>The people of the villages take their time, then follow back.</summary>
    public void TakeAnswers()
    {
        // Runs over Follows but adds only to Followers, so the loop isn't disturbed. A follow made
        // at 1000 with a patience of 500 is answered from 1500 on and stamped 1500, however late
        // this runs. TryAdd must stay last in the condition, because it changes the book; it fails
        // for those who already follow, so each answer is entered once.
        var answers = 0;
        foreach (var circle in (FollowBook.Circle[])[Road, Race])
            foreach (var (id, since) in circle.Follows)
                if (Residents.IsOne(id) && since + Residents.PatienceOf(id) is var time
                    && time <= Now && !book.Blocked.Contains(id) && circle.Followers.TryAdd(id, time))
                {
                    answers++;
                    // Enters the same time in the resident's own book, in the same circle, to keep
                    // both sides alike.
                    var resident = MemberOperations.Other(request, id);
                    var theirs = resident.Player.Get<FollowBook>();
                    (circle == Race ? theirs.Race : theirs.Road).Follows[request.Player.Id] = time;
                    resident.Player.Set(theirs);
                    Tell(request, resident);
                }
        // The player's book is stored once after both circles, and not at all without new answers.
        if (answers > 0)
            request.Player.Set(book);
    }

    /// <summary>Whoever comes and goes is told of once.</summary>
    static void Tell(Request reader, Request follower)
    {
        var letters = new Newsbox(reader);
        // The search uses only this beginning, so a later change of name doesn't matter. The
        // closing colon keeps player 12 from matching a letter about 123.
        var about = $"FL:{follower.Player.Id}:";
        if (letters.All.Any(letter => letter.About.StartsWith(about, StringComparison.Ordinal)))
            return;
        letters.Send(about + follower.Player.Get<Profile>().Name);
        letters.Save();
    }
}
