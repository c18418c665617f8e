/*
 * Checks the cache of small figures and the choice of their clear poses. One cache, made anew with
 * the fixture, is filled with Cache, lent from with GetModel and given back to with Return.
 * Removed nodes are looked at after a Step, and a destroyed node then compares equal to null
 * although the variable still holds it.
 */
namespace Tomoshibi.Tests;

public sealed class MiniCharaTests : Stage
{
    readonly MiniCharaManagerCtrl cache = new Node("Services").Add<MiniCharaManagerCtrl>();

    [Fact]
    public void Figures_that_nobody_uses_make_room_and_those_in_use_are_copied()
    {
        var figures = Enumerable.Range(0, 5).Select(static i => new Node($"c{i}")).ToArray();
        foreach (var figure in figures)
            cache.Cache(figure.Name, figure, true);
        Assert.True(cache.HasCached("c0", false));

        // The first was used last; the second has waited longest.
        cache.ReturnAll();
        // Taking c0 makes it the latest used, so when c5 arrives c1 is the one to go.
        Assert.Same(figures[0], cache.GetModel("c0", true, false));
        cache.Cache("c5", new Node("c5"), true);
        Step();
        Assert.False(cache.HasCached("c1", true));
        Assert.True(figures[1] == null);

        // Away from the cache's own parent, c0 counts as in use. The next request gets a copy,
        // which is destroyed on return while the original stays cached.
        figures[0].SetParent(null);
        var copy = cache.GetModel("c0", true, false);
        Assert.NotSame(figures[0], copy);
        cache.Return(copy);
        Step();
        Assert.True(copy == null);
        Assert.True(cache.HasCached("c0", true));
    }

    [Fact]
    public void A_whole_figure_takes_the_place_of_a_light_one()
    {
        var (light, whole) = (new Node("light"), new Node("whole"));
        cache.Cache("c0", light, false);
        cache.Return(light);
        Assert.Null(cache.GetModel("c0", true, false));
        cache.Cache("c0", whole, true);
        Step();
        Assert.True(light == null);
        Assert.Same(whole, cache.GetModel("c0", false, true));
    }

    /// <summary>
    /// The index is passed by ref from call to call, so a sequence moves on and then stays at its
    /// last pose: clear1_1, clear1_2, clear1_2.
    /// </summary>
    [Theory]
    [InlineData("clear1_1 clear1_2 clear", 0, "clear1_1 clear1_2 clear1_2")]
    [InlineData("clear", 0, "clear clear")]
    [InlineData("stand", 1, "ui_clear ui_clear")]
    [InlineData("clear1_1 02_clear", 1, "02_clear 02_clear")]
    [InlineData("clear1_1 02_clear1_1", 0, "clear1_1 clear1_1")]
    public void Clear_poses_follow_each_other(string animations, int form, string expected)
    {
        var data = new SkeletonData { Animations = [.. animations.Split(' ').Select(static name => new SkeletonAnimation { Name = name })] };
        var skeleton = new Node("figure").Add<Skeleton>();
        skeleton.Figure = new(data, Texture.White);
        var index = 0;
        Assert.Equal(expected, string.Join(' ', expected.Split(' ').Select(_ => MiniCharaClearPoseCtrl.GetClearPoseNameForResult(skeleton, form, ref index))));
    }
}
