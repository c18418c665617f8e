/*
 * Writes a small bundle into memory and checks how it is opened, searched, unloaded and forgotten.
 * The tests share content, which holds one entry each of four kinds, and pass it on whole, padded,
 * cut or changed. Open waits for the request to finish and returns its bundle, or null where the
 * bytes are none.
 */
using System.Text;

namespace Tomoshibi.Tests;

public sealed class BundleTests : Stage
{
    static readonly byte[] content = Bundle.Write(
    [
        (new("DataAsset", "assets/master/item_mast_VOs.asset", ""), Encoding.UTF8.GetBytes("灯")),
        (new("Texture", "assets/icon/lamp.png", ""), Texture.FromPixels(2, 1, [255, 0, 0, 255, 0, 0, 0, 0]).EncodePng()),
        (new("Node", "assets/ui/lamp.prefab", ""), Encoding.UTF8.GetBytes("<object name='Lamp'><Image sprite='assets/icon/lamp.png'/></object>")),
        (new("Scene", "SQ_Lamp", ""), Encoding.UTF8.GetBytes("<scene/>")),
    ]);

    [Theory]
    [InlineData(0)]
    [InlineData(17)]
    [InlineData(32)]
    public void A_bundle_opens_from_a_buffer_with_zeros_behind_it(int zeros)
    {
        var bundle = Open([.. content, .. new byte[zeros]])!;

        Assert.Equal(0, Bundle.Signature[7]);
        Assert.Equal(["SQ_Lamp"], bundle.SceneNames);
        Assert.Equal(3, bundle.Names.Count);
        // Names are found without regard to case, but they need the full path and the right type;
        // otherwise the answer is null.
        Assert.Equal("灯", bundle.Load<DataAsset>("Assets/Master/ITEM_mast_VOs.asset")!.Text);
        Assert.Null(bundle.Load<Texture>("assets/master/item_mast_VOs.asset"));
        Assert.Null(bundle.Load<DataAsset>("item_mast_VOs"));

        var lamp = bundle.Load<Node>("assets/ui/lamp.prefab")!;
        // Once unloaded, the bundle gives out no more assets, while a template loaded before keeps
        // its picture and can still be copied.
        bundle.Unload();
        Assert.Null(bundle.Load<Texture>("assets/icon/lamp.png"));
        Assert.Equal(2, Node.Copy(lamp).Get<Image>()!.Sprite!.Texture.Width);
    }

    [Fact]
    public void What_is_no_bundle_opens_as_nothing()
    {
        var broken = content.ToArray();
        broken[11] = 0x7F;

        Assert.Null(Open([]));
        Assert.Null(Open(content[..40]));
        Assert.Null(Open(content[1..]));
        Assert.Null(Open(broken));
        // A cut tail costs the assets in it and nothing else.
        Assert.Null(Open(content[..^20])!.Load<Node>("assets/ui/lamp.prefab"));
    }

    /// <summary>Places are loaded with each visit of a page.</summary>
    [Fact]
    public void A_template_goes_with_its_bundle()
    {
        // Loading happens in a method of its own, because a local variable here could keep the
        // template alive through the collection.
        var template = LoadAndForget();
        GC.Collect();
        Assert.False(template.IsAlive);

        static WeakReference LoadAndForget()
        {
            var bundle = Bundle.Parse(content)!;
            var template = bundle.Load<Node>("assets/ui/lamp.prefab")!;
            _ = Node.Copy(template);
            bundle.Unload();
            return new(template);
        }
    }

    static Bundle? Open(byte[] bytes)
    {
        var request = Bundle.Open(bytes);
        var answers = 0;
        // Counts the answers, since Completed must be raised exactly once, also when the result is
        // null.
        request.Completed += _ => answers++;
        Until(() => request.IsDone);
        Assert.Equal(1, answers);
        return request.Result;
    }
}
