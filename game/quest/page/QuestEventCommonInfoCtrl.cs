/*
 * Shows either an event's remaining time or the count of one of its items, each in its own window.
 * The two Setup methods for these windows switch one on and the other off, and ResetView hides
 * both. The countdown lives in remain, which Update advances to renew the text; the item's icon
 * arrives later through a callback.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How long an event runs, or how many of its things the player has.</summary>
public sealed class QuestEventCommonInfoCtrl : BaseUI
{
    [Wired] Node m_RemainTimeWindow = null!, m_EventItemWindow = null!, m_EventItemImageLoadingObject = null!;
    [Wired] Text m_RemainTimePrefixText = null!, m_RemainTimeText = null!, m_EventItemCntText = null!;
    [Wired] Image m_EventItemImage = null!;
    /// <summary>
    /// Null while no countdown has been set up or after ResetView; Update then does nothing for it.
    /// </summary>
    RemainTime? remain;

    public void Init()
    {
        m_RemainTimePrefixText.Value = text_mast_Proxy.Get_string("QUEST_EVENT_HELD_TEXT");
        m_EventItemImage.Enabled = false;
        m_EventItemImageLoadingObject.Active = false;
        ResetView();
    }

    public void ResetView()
    {
        remain = null;
        m_RemainTimeWindow.Active = m_EventItemWindow.Active = false;
    }

    /// <param name="to_time">Its end. What runs for good shows no time.</param>
    public void SetupRemainTimeWindow(long to_time)
    {
        m_RemainTimeWindow.Active = true;
        m_EventItemWindow.Active = false;
        remain = new(to_time);
        // Only the text's parent is hidden for an event without a shown end. The window itself
        // stays active, so GetRemainTimeWindowIsActive still gives true.
        m_RemainTimeText.Node.Parent!.Active = remain.IsShown;
        UpdateRemainTime();
    }

    void UpdateRemainTime()
    {
        // Needs remain to be set, as both callers ensure. Once the time left falls below zero the
        // last text stays; exactly zero is still written.
        if (remain!.Left >= TimeSpan.Zero)
            m_RemainTimeText.Value = remain.GetLimitTime();
    }

    public void SetupEventItemWindow(string item_id, int itemCnt)
    {
        m_RemainTimeWindow.Active = false;
        SetActiveEventItemWindow(true);
        m_EventItemImageLoadingObject.Active = true;
        // The image stays off until the icon comes, so a former item's picture isn't seen beside
        // the new count. If the icon comes back null, the image stays off and the loading sign
        // goes.
        m_EventItemImage.Enabled = false;
        m_EventItemCntText.Value = itemCnt.ToString(CultureInfo.InvariantCulture);
        ResourceUtil.LoadItemIconSprite(item_id, sprite =>
        {
            // The icon may arrive after this component is gone; its parts must not be touched
            // then.
            if (this == null)
                return;
            m_EventItemImage.Sprite = sprite;
            m_EventItemImage.Enabled = sprite is not null;
            m_EventItemImageLoadingObject.Active = false;
        }, "", true);
    }

    public void SetActiveEventItemWindow(bool enable) => m_EventItemWindow.Active = enable;

    /// <summary>Points stand at the lower edge.</summary>
    public void SetupTotalEventPointWindow(int eventPts) => ResetView();

    public bool GetRemainTimeWindowIsActive() => m_RemainTimeWindow.Active;

    protected override void Update()
    {
        base.Update();
        if (remain?.Advance(Clock.SmoothDelta) == true)
            UpdateRemainTime();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        MemUtil.SafeReleaseSprite(m_EventItemImage);
    }
}
