namespace Tomoshibi.Tests;

/// <summary>The same movement of a finger means the same in a small window and in a large one.</summary>
public sealed class GestureTests : Stage
{
    readonly List<string> heard = [];

    /// <summary>How far a finger goes in canvas units, in how many frames, and what a banner in its row and an item by itself make of it.</summary>
    [Theory]
    [InlineData("still", 0, 0, 3, "tap", "tap")]
    [InlineData("trembling", 7, 6, 3, "tap", "tap")]
    [InlineData("slanted", 8, 9, 3, "page", "tap")]
    [InlineData("swipe", 40, 0, 4, "page", "tap")]
    [InlineData("swipe up", 4, 40, 4, "page", "tap")]
    [InlineData("held", 0, 0, 20, "tap", "hold")]
    [InlineData("held, trembling", 6, 6, 20, "tap", "hold")]
    [InlineData("slow, short", 18, 0, 40, "", "hold")]
    [InlineData("slow, long", 40, 0, 25, "", "tap")]
    public void A_gesture_is_as_long_in_every_window(string gesture, float right, float up, int frames, string banner, string item)
    {
        foreach (var (width, height) in new[] { (667, 375), (2668, 1500) })
        {
            Window.Open(gesture, width, height, offscreen: true);
            try
            {
                Assert.Equal((banner, item), (OnBanner(), OnItem()));
            }
            finally
            {
                Window.Close();
            }
        }

        string OnBanner()
        {
            var row = Copy("home/banners", Screen());
            var selector = row.GetInChildren<ScrollSelector>()!;
            selector.InitWithInfiniteScroll(3, 1, null, null, 0, 0);
            selector.SetCallbackStartMove(() => heard.Add("page"));
            var content = row.GetInChildren<MyPageBannerContent>()!;
            content.SetOnClickCallback(_ => heard.Add("tap"));
            return Draw(content.Node);
        }

        string OnItem()
        {
            var button = Copy<LongPressButtonCtrl>("common/item_button", Screen());
            button.SetOnPointerClickCallback(() => heard.Add("tap"));
            button.SetOnPointerLongPressCallback(() => heard.Add("hold"));
            return Draw(button.Node);
        }

        string Draw(Node target)
        {
            Step();
            var from = target.GetInParents<Canvas>()!.ToScreen(target.TransformPoint(new((new Vector2(0.5f) - target.Pivot) * target.Size, 0f)));
            heard.Clear();
            for (var frame = 0; frame <= frames; frame++)
            {
                Input.FeedTouch(0, from + new Vector2(right, up) * (frame / (float)frames * Window.Size.Y / Window.CanvasHeight),
                    frame == 0 ? TouchPhase.Began : TouchPhase.Moved);
                Step();
            }
            Input.FeedTouch(0, Input.Touches[0].Position, TouchPhase.Ended);
            // Long enough that the next tap is none of a pair.
            Step(10);
            target.GetInParents<Canvas>()!.Node.Active = false;
            return string.Join(' ', heard);
        }
    }

    static Node Screen()
    {
        var canvas = new Node("Canvas");
        canvas.Add<Canvas>();
        return canvas;
    }
}
