using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Who has finished the tutorials has the prologue behind them; who is far on has fought everything.</summary>
sealed class QuestSeed : IAccountSeed
{
    public void Plant(Request request, AccountStart start)
    {
        if (start == AccountStart.New)
            return;
        var quests = new Quests(request);
        foreach (var form in request.Server.Masters.Rows<battle_quest_dificality_mast_VO>().Where(static form => !Events.IsOfOne(form.chapter_id)))
            if (start == AccountStart.Advanced || form.chapter_id == Quests.Prologue)
                quests.Book.Cleared[Quests.Key(form.chapter_id, form.quest_id, form.dificality)] = new()
                {
                    Count = 1, Missions = [.. quests.MissionsOf(form).Select(static _ => true)]
                };
        quests.Book.ReadStories.Add(Festival.Opening);
        quests.Save();
    }
}
