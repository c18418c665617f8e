/*
 * Releases nodes, components, sprites and callbacks, and starts the freeing of unused resources.
 * Methods with a ref parameter also empty the caller's own field, so that it doesn't keep the
 * object reachable.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tomoshibi;

/// <summary>Lets go of what a screen has finished with, and for good: the fields that are handed over need not say that they may be empty.</summary>
public static class MemUtil
{
    /// <summary>
    /// FreeUnused comes last so that it can also take what the two steps before let go. The caller
    /// can wait on the result.
    /// </summary>
    public static IWaitable Collect(bool isPoolAllClear)
    {
        SA.poolDictionaryCtrl.CountDownPoolItems(isPoolAllClear);
        SA.m_AssetBundleManager.mfCacheUnLoadAll();
        return Resources.FreeUnused();
    }

    public static void CollectAsset() => Resources.FreeUnused();

    public static void SafeDestroyGameObject([AllowNull] ref Node target)
    {
        EngineObject.Destroy(target);
        target = null!;
    }

    /// <summary>
    /// Destroys the whole node that carries the component, unlike SafeDestroyImage, which destroys
    /// the image component alone.
    /// </summary>
    public static void SafeDestroy<T>([AllowNull] ref T target) where T : Component?
    {
        if (target != null)
            EngineObject.Destroy(target.Node);
        target = null!;
    }

    public static void SafeDestroyImage([AllowNull] ref Image image)
    {
        SafeReleaseSprite(image);
        EngineObject.Destroy(image);
        image = null!;
    }

    /// <summary>
    /// Passing each slot by ref leaves the array full of nulls.
    /// </summary>
    public static void SafeDestroyImage(Image?[] images)
    {
        for (var i = 0; i < images.Length; i++)
            SafeDestroyImage(ref images[i]);
    }

    public static void SafeReleaseSprite([AllowNull] ref Sprite sprite) => sprite = null!;

    public static void SafeReleaseSprite(Sprite?[] sprites) => Array.Clear(sprites);

    public static void SafeReleaseSprite(Image? image)
    {
        if (image != null)
            image.Sprite = null;
    }

    public static void SafeReleaseSprite(Image?[] images)
    {
        foreach (var image in images)
            SafeReleaseSprite(image);
    }

    /// <summary>
    /// Takes the click callback off, so the button no longer holds its target, but doesn't destroy
    /// the button.
    /// </summary>
    public static void SafeReleaseButton([AllowNull] ref ButtonCtrl button)
    {
        if (button != null)
            button.SetOnPointerClickCallback(null);
        button = null!;
    }

    /// <summary>For pictures that a screen made itself: their memory goes with the last reference.</summary>
    public static void SafeDestroySpriteAndTexture2D(Image? image) => SafeReleaseSprite(image);
    public static void SafeDestroySpriteAndTexture2D(ref Sprite? sprite) => sprite = null;

    /// <summary>
    /// An image without a sprite is left alone, not destroyed.
    /// </summary>
    public static void SafeDestroyImageAndSprite(Image? image)
    {
        if (image == null || image.Sprite is null)
            return;
        image.Sprite = null;
        EngineObject.Destroy(image);
    }
}
