/*
 * Checks the two rules by which the picture pool stays small: a limit for each width class and a
 * life that shrinks with each countdown unless the picture is used.
 */
namespace Tomoshibi.Tests;

public sealed class PoolDictionaryTests
{
    static PoolItem Picture(int width) => new(new Sprite(new Texture(width, 8)));

    [Fact]
    public void A_pool_takes_so_many_pictures_of_a_width_class()
    {
        var pool = new PoolDictionaryCtrl();
        pool.Init();
        // Five of the six fit, so small5 is refused. A width of 129 falls into another class and
        // still finds room.
        for (var i = 0; i < 6; i++)
            pool.AddSprite($"small{i}", Picture(128));
        pool.AddSprite("wider", Picture(129));

        Assert.True(pool.ContainsSprite("small4"));
        Assert.False(pool.ContainsSprite("small5"));
        Assert.True(pool.ContainsSprite("wider"));
    }

    [Fact]
    public void A_picture_goes_after_three_changes_without_a_use_and_all_go_into_the_battle()
    {
        var pool = new PoolDictionaryCtrl();
        // Counting down before Init has to pass without an error.
        pool.CountDownPoolItems(false);
        pool.Init();
        pool.AddSprite("used", Picture(200));
        pool.AddSprite("idle", Picture(200));

        pool.CountDownPoolItems(false);
        // The use between the countdowns lets this picture outlast the third one, which removes
        // the idle one.
        pool.GetSprite("used").IncrementLife();
        pool.CountDownPoolItems(false);
        pool.CountDownPoolItems(false);
        Assert.Equal((true, false), (pool.ContainsSprite("used"), pool.ContainsSprite("idle")));

        pool.CountDownPoolItems(true);
        Assert.False(pool.ContainsSprite("used"));
    }
}
