/*
 * Copies copyImage under parentObject at intervals until there are trailCount copies, and lowers
 * the alpha of them all at intervals of its own. Play and Stop only switch this on and off, so a
 * stopped trail keeps its copies and goes on from there. ForceFinish destroys the copies and sets
 * the count back; Update calls it too, once the newest copy has faded.
 */
namespace Tomoshibi;

/// <summary>Leaves white copies of a picture behind, which fade.</summary>
public sealed class TrailImageCtrl : Component
{
    [Wired] Image copyImage = null!;
    [Wired] int trailCount;
    [Wired(Optional = true)] float makeWaitSec = 1f;
    [Wired(Optional = true)] float updateWaitSec = 1f;
    [Wired] float subAlphaValue;
    [Wired] Node parentObject = null!;
    readonly BaseDebug baseDebug = new();
    readonly List<Image> trailChildImageList = [];
    bool isRun;
    int makeCount;
    float makeDeltaTime, updateDeltaTime;

    public void Play() => isRun = true;
    public void Stop() => isRun = false;

    public void ForceFinish()
    {
        DestroyChild();
        isRun = false;
        makeCount = 0;
    }

    public void Release() => MemUtil.SafeDestroyImage(ref copyImage);

    protected override void Start() => WarnOfOwnImage();

    protected override void Update()
    {
        if (copyImage == null || WarnOfOwnImage() || !isRun || !copyImage.Node.Active)
            return;
        makeDeltaTime += Clock.Delta;
        updateDeltaTime += Clock.Delta;
        if (makeCount < trailCount && makeDeltaTime >= makeWaitSec)
            MakeCopy();
        if (updateDeltaTime >= updateWaitSec)
            FadeCopies();
        // The newest copy is the last in the list. A trailCount of 0 finishes at once, and the
        // test for an empty list guards the index.
        if (makeCount == trailCount && (trailChildImageList.Count == 0 || MathUtil.IsNear(trailChildImageList[^1].Color.A, 0f)))
            ForceFinish();
    }

    protected override void OnDestroy()
    {
        // Has to come before Release, because it still goes through the children of copyImage.
        DestroyChild();
        Release();
    }

    void MakeCopy()
    {
        var copy = Node.Copy(copyImage.Node, parentObject);
        copy.LocalPosition = Vector3.Zero;
        copy.LocalScale = copyImage.Node.LocalScale;
        trailChildImageList.Add(copy.Get<Image>()!);
        makeCount++;
        makeDeltaTime = 0f;
    }

    void FadeCopies()
    {
        // The first step turns a copy white and keeps only its alpha. From 1 with a subAlphaValue
        // of 0.25 it takes four steps to 0.
        foreach (var copy in trailChildImageList)
            if (copy != null)
                copy.Color = Color.White.WithAlpha(Math.Max(copy.Color.A - subAlphaValue, 0f));
        updateDeltaTime = 0f;
    }

    void DestroyChild()
    {
        foreach (var copy in trailChildImageList)
        {
            MemUtil.SafeReleaseSprite(copy);
            if (copy != null)
                Destroy(copy.Node);
        }
        trailChildImageList.Clear();
        // Children of the copied picture itself go too, not only the copies made here.
        if (copyImage != null)
            foreach (var child in copyImage.Node.Children)
                Destroy(child);
    }

    /// <summary>A trail that followed its own object would copy itself.</summary>
    bool WarnOfOwnImage()
    {
        if (copyImage == null || !ReferenceEquals(copyImage.Node, Node))
            return false;
        baseDebug.LogWarning("追従Imageとこのクラスが同じインスペクター階層");
        return true;
    }
}
