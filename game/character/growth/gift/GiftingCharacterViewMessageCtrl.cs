/*
 * A speech balloon with a place for a picture of the first gift given back. Init hides that place
 * and the level-up window, SetActiveGiftItemDisplay builds the picture anew from the prefab at
 * each call, and destroying the balloon removes it.
 */
namespace Tomoshibi;

/// <summary>A balloon that can show what its speaker gives back.</summary>
public sealed class GiftingCharacterViewMessageCtrl : CharacterViewMessageCtrl
{
    const float PictureSize = 128f;

    [Wired] Node m_GiftItemEmitter = null!;
    [Wired] Node? m_RewardPrefab;
    [Wired] Node m_LevelupWindow = null!;

    RewardPrefabCtrl? m_RewardCtrl;

    /// <summary>It never closes by itself.</summary>
    public override void Init(bool a_AutoClose)
    {
        m_GiftItemEmitter.Active = m_LevelupWindow.Active = false;
        base.Init(false);
    }

    public void SetActiveGiftItemDisplay(bool isActive)
    {
        m_GiftItemEmitter.Active = isActive;
        // The earlier picture goes first, so that repeated calls do not pile up pictures.
        MemUtil.SafeDestroy(ref m_RewardCtrl);
        // The pattern fits a list with at least one entry; a null or empty one ends here.
        if (!isActive || m_RewardPrefab == null || SVO.m_GiftingResponseVo.return_gift is not [var first, ..])
            return;
        var panel = m_RewardCtrl = PrefabHolder.InstantiatePrefabTo<RewardPrefabCtrl>(m_RewardPrefab, m_GiftItemEmitter);
        panel.Init(first, 0, _ => panel.OpenRq(null), PictureSize);
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_RewardCtrl);
        // Without the prefab no further picture can be built.
        m_RewardPrefab = null;
    }

    protected override void OnDestroy()
    {
        AllDestroyGameObjectAndCtrl();
        base.OnDestroy();
    }
}
