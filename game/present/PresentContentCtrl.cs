/*
 * Shows one present or record entry in a row that is used again for page after page. Init fills
 * it, SlideIn and SlideOut move it, and ReceiveAnimation fades it, closes the gap if need be and
 * ends in Clear, which empties it for its next use. Callers learn that a movement is over by
 * polling IsMoving. The icon is borrowed from a shared pool: Init takes it, and it goes back when
 * the row leaves, is cleared or is destroyed.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>A present in the box, or an entry of the record.</summary>
public sealed class PresentContentCtrl : Component
{
    /// <summary>The frames in which a row fades, and in which those below close up.</summary>
    const int m_AnimSpeed = 8;
    const float PauseAfterFade = 0.05f;
    static readonly Color NORMAL_TEXT_BACKGROUND_COLOR = Color.FromBytes(98, 168, 176), SELL_TEXT_BACKGROUND_COLOR = Color.FromBytes(217, 106, 106);

    [Wired] CanvasGroup m_Canvas = null!;
    [Wired] Node m_PoolIconParentTransform = null!;
    [Wired] Text m_TitleText = null!, m_ExplainText = null!;
    [Wired] ButtonCtrl m_ReceiveButton = null!;
    [Wired] Node m_ReceivedTextObject = null!;
    [Wired] Animator m_Animator = null!, m_Bow = null!;
    [Wired] LayoutElement m_LayoutElement = null!;
    [Wired] Text m_DateWord = null!, m_DateText = null!;
    [Wired] Image m_ReceiptTextBackground = null!;

    cItemIconController? m_PoolIconCtrl;
    bool isLeaving;

    /// <summary>-1 for an empty row.</summary>
    public long presentId { get; private set; } = -1;
    /// <summary>
    /// An inactive row is at rest unless it is leaving; an active one moves until its animator
    /// rests in one of the two loops. Layout and removal both wait for this.
    /// </summary>
    public bool IsMoving => isLeaving || Node.Active && !m_Animator.RestsIn("SlideInLoop") && !m_Animator.RestsIn("SlideOutLoop");

    protected override void OnDestroy() => ReturnIcon();

    /// <param name="received">Is told the present's id.</param>
    public void Init(PresentVO present, bool isHistory, Action<long>? received)
    {
        // An icon that is there already stays: loaded anew it would flicker.
        var isShown = m_PoolIconCtrl != null && presentId == present.present_id;
        // Has to follow the comparison above, which needs the id the row had before.
        presentId = present.present_id;
        m_Canvas.Alpha = 1f;
        m_ExplainText.Value = present.message;
        ShowDate(present, isHistory);
        m_ReceiveButton.Node.Active = !isHistory;
        m_ReceivedTextObject.Active = isHistory;
        // Reads presentId at the moment of the press, so it names what the row shows then.
        m_ReceiveButton.SetOnPointerClickCallback(() => received?.Invoke(presentId));
        // What no table names still is a present.
        m_TitleText.Value = present.present.FirstOrDefault() is { } reward && reward.m_RewardTitle is { Length: > 0 } title ? title
            : text_mast_Proxy.Get_string("ITEM_BOX_UNKNOWN");
        if (isShown)
            return;
        // An icon still held from another present is kept and only given a new look below.
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        RewardLook.Show(m_PoolIconCtrl, present.present.FirstOrDefault()?.m_RewardId ?? "", present.present.FirstOrDefault()?.reward_type ?? "");
    }

    public void Clear()
    {
        presentId = -1;
        isLeaving = false;
        Node.Active = false;
        ReturnIcon();
    }

    public void SlideIn(bool isMoving)
    {
        Node.Active = true;
        if (!isMoving)
            m_Animator.Play("SlideInLoop");
        else
        {
            // Begins slid out, so that the trigger brings the row in from there.
            m_Animator.Play("SlideOutLoop");
            m_Animator.SetTrigger("SlideIn");
        }
    }

    public void SlideOut() => m_Animator.SetTrigger("SlideOut");

    /// <param name="isAllReceive">The whole page goes: nothing needs to close up.</param>
    public void ReceiveAnimation(bool isAllReceive)
    {
        // Set before the routine starts: the fade does not use m_Animator, so without this the row
        // would seem to be at rest and the wait in CoRemoveReceivedContent could end too early.
        isLeaving = true;
        m_Bow.Play("ComeOff");
        StartRoutine(Leave(isAllReceive));
    }

    IEnumerator Leave(bool isAllReceive)
    {
        ReturnIcon();
        for (var i = 1; i <= m_AnimSpeed; i++)
        {
            // Goes from 0.875 in the first frame to 0 in the eighth.
            m_Canvas.Alpha = 1f - (float)i / m_AnimSpeed;
            yield return null;
        }

        if (isAllReceive)
            yield return Wait.Seconds(PauseAfterFade);
        else
        {
            var height = m_LayoutElement.MinHeight;
            for (var i = m_AnimSpeed - 1; i >= 0; i--)
            {
                // A height of 160 shrinks to 140, 120 and so on down to 0, which lets the rows
                // below move up.
                m_LayoutElement.MinHeight = m_LayoutElement.PreferredHeight = height * i / m_AnimSpeed;
                yield return null;
            }
            // The row will be used again and needs its full height back. Clear hides it in the
            // same frame, before that height can show.
            m_LayoutElement.MinHeight = m_LayoutElement.PreferredHeight = height;
        }
        Clear();
    }

    void ShowDate(PresentVO present, bool isHistory)
    {
        m_ReceiptTextBackground.Node.Active = isHistory;
        var date = TimeUtil.ConvertUnixtimeToLocalDateTime(isHistory ? present.open_time : present.expire_time);
        if (isHistory)
        {
            // In the record, any status other than RECEIVE_STATUS_N is shown as sold.
            var isReceived = present.receive_status == PresentVO.RECEIVE_STATUS_N;
            m_DateWord.Value = text_mast_Proxy.Get_string(isReceived ? "PRESENT_BOX_RECEIPT_DATE_TEXT" : "PRESENTBOX_SELLOUT_DATE_TEXT");
            m_ReceiptTextBackground.Color = isReceived ? NORMAL_TEXT_BACKGROUND_COLOR : SELL_TEXT_BACKGROUND_COLOR;
        }
        else
            m_DateWord.Value = text_mast_Proxy.Get_string("PRESENT_BOX_DUE_DATE_TEXT");
        // An expire_time below 1 means that there is no due date; the date converted above then
        // goes unused.
        m_DateText.Value = !isHistory && present.expire_time < 1 ? text_mast_Proxy.Get_string("PRESENT_BOX_NO_DUE_DATE")
            : text_mast_Proxy.Format(isHistory ? "PRESENT_BOX_RECEIPT_DATE" : "PRESENT_BOX_DUE_DATE", date.Month, date.Day, date.Hour, date.Minute);
    }

    void ReturnIcon()
    {
        // The pool may be gone before the row is. As the field becomes null, a second call does
        // nothing, as when Clear follows the return in Leave.
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        m_PoolIconCtrl = null;
    }
}
