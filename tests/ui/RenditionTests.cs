/*
 * Runs a rendition for 80 frames with different close and lost times: zero for both leaves it
 * open, a close time shuts it, and a lost time also destroys its node.
 */
namespace Tomoshibi.Tests;

public sealed class RenditionTests : Stage
{
    [Theory]
    [InlineData(0f, 0f, true, true)]
    [InlineData(1f, 0f, true, false)]
    [InlineData(1f, 2f, false, false)]
    public void A_rendition_closes_and_goes_by_itself(float close, float lost, bool isThere, bool isOpen)
    {
        var node = new Node("Rendition");
        node.Add<Animator>().Machine = "panel";
        var rendition = node.Add<BaseRendition>();
        rendition.Run(close, lost);
        Step(20);
        Assert.True(rendition.IsOpen());
        Step(60);
        Assert.Equal((isThere, isOpen), (node != null, node != null && rendition.IsOpen()));
    }
}
