/*
 * Checks how AnswerReader turns parsed JSON into typed objects. Each case names a JSON text, a way
 * to read one member and the value expected there, and runs through Fill on a used object as well
 * as Read, which makes a new one. Thing, Whole and Part supply the shapes: fields, properties with
 * restricted setters, renamed members, nested records and lists. The remaining tests cover values
 * that must be refused and try the reader on the marked types of the game's own assembly.
 */
namespace Tomoshibi.Tests;

public sealed class AnswerReaderTests
{
    /// <summary>
    /// The gap before 2 shows that a number is matched with the enum's value and not with its
    /// position.
    /// </summary>
    enum Kind { None, Cat = 2 }

    [Answered]
    sealed class Thing
    {
        /// <summary>
        /// The initial values differ from the empty ones on purpose of the cases: an answer without
        /// a number has to give 0, not 7.
        /// </summary>
        public long number = 7;
        public string? text { get; set; }
        public bool flag { get; private set; }
        /// <summary>
        /// The name in the attribute replaces the member's own. Given dificality 3 and difficulty
        /// 4, the member becomes 3 and Twice gives 6.
        /// </summary>
        [Answered("dificality")] public int difficulty { get; init; }
        public List<long> table = [1];
        public Kind kind;
        public DateTime time;
        /// <summary>
        /// Nullable, so a value that is no object makes it null, while the member below it, which
        /// may not be null, gets an empty record when nothing is sent.
        /// </summary>
        public Whole? perhaps = new("", 0);
        public Whole always = new("", 0);
        public List<Part> parts { get; set; } = [];
        public int Twice => difficulty * 2;
    }

    sealed record Whole(string name, [Answered("cnt")] int count);

    /// <summary>
    /// Here the mark is on one member and not on the class, so own keeps its 5 even when the answer
    /// sends 9.
    /// </summary>
    sealed class Part
    {
        [Answered] public int no;
        public int own = 5;
    }

    /// <summary>
    /// The delegates take object because a public member cannot expose the private Thing.
    /// 9007199254740993 is 2^53 + 1, which a double cannot hold, so a detour through double would
    /// change it. A time of 1000 is one second, hence milliseconds. A null within a list of parts
    /// is dropped.
    /// </summary>
    public static TheoryData<string, Func<object, object?>, object?> Cases => new()
    {
        { """{"number":9007199254740993}""", static thing => ((Thing)thing).number, 9007199254740993 },
        { """{"number":"12"}""", static thing => ((Thing)thing).number, 12L },
        { """{}""", static thing => ((Thing)thing).number, 0L },
        { """{"text":1.5}""", static thing => ((Thing)thing).text, "1.5" },
        { """{"text":null}""", static thing => ((Thing)thing).text, "" },
        { """{}""", static thing => ((Thing)thing).text, "" },
        { """{"flag":"true"}""", static thing => ((Thing)thing).flag, true },
        { """{"dificality":3,"difficulty":4}""", static thing => ((Thing)thing).Twice, 6 },
        { """{"table":[3,"4"]}""", static thing => ((Thing)thing).table, new List<long> { 3, 4 } },
        { """{"table":3}""", static thing => ((Thing)thing).table, new List<long>() },
        { """{"kind":2}""", static thing => ((Thing)thing).kind, Kind.Cat },
        { """{"time":1000}""", static thing => ((Thing)thing).time, DateTime.UnixEpoch.AddSeconds(1) },
        { """{"perhaps":{"name":"a","cnt":2}}""", static thing => ((Thing)thing).perhaps, new Whole("a", 2) },
        { """{"perhaps":[]}""", static thing => ((Thing)thing).perhaps, null },
        { """{}""", static thing => ((Thing)thing).always, new Whole("", 0) },
        { """{"parts":[{"no":1,"own":9},null,{"no":"2"}]}""", static thing =>
            ((Thing)thing).parts.ConvertAll(static part => (part.no, part.own)), new List<(int, int)> { (1, 5), (2, 5) } },
    };

    [Theory, MemberData(nameof(Cases))]
    public void A_record_is_filled_by_name_and_type(string json, Func<object, object?> member, object? expected)
    {
        // Holds values beforehand, so a member that the answer leaves out must be reset and not
        // merely skipped.
        var known = new Thing { number = 1, text = "before" };
        AnswerReader.Fill(known, JSONUtil.ParseObject(json)!);
        Assert.Equal(expected, member(known));
        Assert.Equal(expected, member(AnswerReader.Read<Thing>(JSONUtil.ParseObject(json)!)));
    }

    /// <summary>
    /// 4294967296 is 2^32: a valid whole number, but too large for an int, hence the overflow
    /// instead of a format error. A null is refused for a number although a text accepts it.
    /// </summary>
    [Theory]
    [InlineData("""{"number":null}""", typeof(FormatException))]
    [InlineData("""{"number":1.5}""", typeof(FormatException))]
    [InlineData("""{"dificality":4294967296}""", typeof(OverflowException))]
    [InlineData("""{"flag":1}""", typeof(FormatException))]
    [InlineData("""{"parts":[{"no":"x"}]}""", typeof(FormatException))]
    public void A_value_of_the_wrong_kind_is_an_error_of_the_answer(string json, Type error) =>
        Assert.Throws(error, () => AnswerReader.Read<Thing>(JSONUtil.ParseObject(json)!));

    [Fact]
    public void Every_marked_record_of_the_game_can_be_read()
    {
        const System.Reflection.BindingFlags Members = System.Reflection.BindingFlags.Instance
            | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic;
        // Finds types marked as a whole or through a member, private ones included. Nested types
        // count as members in reflection and are left out, otherwise a marked nested type would
        // pull in the type around it.
        var records = typeof(AnswerReader).Assembly.GetTypes().Where(static type => type.IsDefined(typeof(AnsweredAttribute), false)
            || type.GetMembers(Members).Any(static member => member is not Type && member.IsDefined(typeof(AnsweredAttribute), false))).ToList();
        // Without this, the check below would pass on an empty list.
        Assert.NotEmpty(records);
        Assert.All(records, static record => Assert.NotNull(AnswerReader.Read(record, [])));
    }
}
