namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>A tool that shows battles sets it; nothing in the game does.</summary>
    public static bool IsBattleEditScene { get; set; }

    /// <summary>Null when there is no such cut-in.</summary>
    public static BattleEffectCutIn? ShowCutInEffect(string effectId, string? action, bool isFrontUI, Action? onComplete) =>
        ShowCutIn(effectId, action, isFrontUI, true, onComplete);

    public static BattleEffectCutIn? ShowCutInEffectNoFullScreen(string effectId, string? action, Action? onComplete) =>
        ShowCutIn(effectId, action, true, false, onComplete);

    static BattleEffectCutIn? ShowCutIn(string effectId, string? action, bool isFrontUI, bool isIphoneXScale, Action? onComplete)
    {
        if (Battle.EffectManager.GetPrefab(effectId).Alive() is not { } template || Node.Copy(template.Node).Get<BattleEffectCutIn>() is not { } cutIn)
            return null;
        ShowCutInEffect(cutIn, null, null, Vector2.Zero, action, 0f, isFrontUI, false, false, isIphoneXScale, onComplete is null ? null : _ => onComplete());
        return cutIn;
    }

    /// <summary>In front of the display, or behind it on the layer of the fade. Without a callback it removes itself at its end.</summary>
    public static void ShowCutInEffect(BattleEffectCutIn? cutIn, Skeleton? faceAnim, Sprite? faceSprite, Vector2 faceCenter, string? action, float startTime,
        bool isFrontUI, bool isLeft, bool isVib, bool isIphoneXScale, Action<BattleEffectBase>? onComplete)
    {
        if (cutIn == null)
            return;
        cutIn.Node.SetParent(!isFrontUI ? Battle.BgFade.Node.Parent : isIphoneXScale ? Battle.UIParent : Battle.Canvas.Node, keepWorldPlace: false);
        cutIn.Init(faceAnim, faceSprite, faceCenter, action, startTime, isLeft, isVib,
            isIphoneXScale, onComplete ?? (static shown => EngineObject.Destroy(shown.Node)));
    }

    /// <summary>The lights of all buttons blink together.</summary>
    public static void SetAnimTimeForButtonLight(Animator anim)
    {
        if (BattleUI.Instance == null || BattleUI.Instance.SkillButtons is not [var first, ..] || first == null || first.m_LightAnimator == null)
            return;
        anim.Play(anim.State.Hash, first.m_LightAnimator.State.NormalizedTime);
    }

    public static void ResourceDestroy(Node target)
    {
        target.Active = false;
        EngineObject.Destroy(target);
    }
}
