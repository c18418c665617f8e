/*
 * Presents one reward with icon, name and a turning flash, and after a pause a hint to tap. Init
 * borrows the icon and has to run before CreateRewardItem, which fills it and restarts the hint's
 * timer. IsLoaded tells callers when the icon is ready. AllDestroyGameObjectAndCtrl gives the icon
 * back.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Something that the player has never had before.</summary>
public sealed class NewItemDialogCtrl : StandardDialogCtrl
{
    const float PauseBeforeHint = 2.5f;

    [Wired] Node m_FlashImage = null!;
    [Wired] Text m_ItemName = null!;
    [Wired(Optional = true)] Node? m_TapGuideImage;
    [Wired] Node m_ParentItemIconController = null!, m_ShieldRectTransfrom = null!, m_FadeRectTransform = null!;
    bool m_IsLoadComplete;
    cItemIconController? m_ItemIconController;
    Routine? hint;

    public bool IsLoaded() => m_IsLoadComplete;

    public override void Init(Action? a_DecisionCallBack, Action? a_CancellCallBack, bool a_OpenByStart)
    {
        base.Init(a_DecisionCallBack, a_CancellCallBack, a_OpenByStart);
        // A repeated Init keeps the icon already borrowed.
        if (m_ItemIconController == null)
            m_ItemIconController = SA.m_ItemIconPoolCtrl.Request(m_ParentItemIconController);
        CommonCanvasCtrl.SetIphoneXBand(m_FadeRectTransform);
        if (SVO.IsIphoneX())
            m_ShieldRectTransfrom.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    public void CreateRewardItem(RewardBase reward)
    {
        // Cleared before the request, since a callback that comes at once would otherwise be
        // undone.
        m_IsLoadComplete = false;
        RewardLook.Show(m_ItemIconController!, reward.m_RewardId, reward.reward_type, () => m_IsLoadComplete = true);
        // Items take their name from the master data, or an empty one if the id is unknown there;
        // other rewards bring their own title.
        m_ItemName.Value = reward is ItemRewardVO item ? item_mast_Proxy.GetItemMasterFromID(item.item_id)?.name ?? "" : reward.m_RewardTitle;
        if (m_TapGuideImage == null)
            return;
        m_TapGuideImage.Active = false;
        // The timer of an earlier reward would otherwise show the hint too soon for this one.
        StopRoutine(hint);
        hint = StartRoutine(Hint());
    }

    /// <summary>
    /// Only makes the guide image visible; it changes no button.
    /// </summary>
    public void EnableTap()
    {
        if (m_TapGuideImage != null)
            m_TapGuideImage.Active = true;
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        base.AllDestroyGameObjectAndCtrl();
        if (m_ItemIconController != null)
            SA.m_ItemIconPoolCtrl.Return(m_ItemIconController);
        // Forgotten once returned, so that a second call cannot return it again and a later Init
        // borrows a new one.
        m_ItemIconController = null;
    }

    protected override void Update()
    {
        // One degree per frame, a full turn in 360 frames, so the speed follows the frame rate.
        m_FlashImage.LocalEulerAngles += new Vector3(0f, 0f, 1f);
        base.Update();
    }

    IEnumerator Hint()
    {
        yield return Wait.Seconds(PauseBeforeHint);
        EnableTap();
    }
}
