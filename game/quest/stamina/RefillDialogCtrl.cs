/*
 * Holds what refill dialogs share: opening, closing, sounds, the back key and the scroll position,
 * while subclasses draw the rows. OpenRq and CloseRq just set animator triggers; the owner polls
 * IsOpen and IsClose to learn when the movement has ended. They also add and remove the back key
 * handler, so they belong in pairs, and SetPlaySe must be called before them to decide whether
 * they are heard.
 */
namespace Tomoshibi;

/// <summary>Ways to refill something, one a row. Its owner opens and closes it, silently where a question takes its place.</summary>
public abstract class RefillDialogCtrl : BaseDialogCtrl, IInfiniteScrollSetup
{
    [Wired] protected InfiniteScroll m_InfiniteScroll = null!;
    [Wired] protected ScrollView m_ScrollRect = null!;
    [Wired] protected Animator m_Animator = null!;
    [Wired] protected ButtonCtrl m_ButtonClose = null!, m_OuterDialogButton = null!;
    [Wired] protected Text m_TextTitle = null!, m_TextMessage = null!;
    protected Action? m_CallbackContent, m_CallbackClose;
    protected bool m_IsPlaySe;

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;
    public void SetActive(bool active) => Node.Active = active;

    public void OpenRq()
    {
        m_Animator.SetTrigger("Open");
        Sound(SoundManagerCtrl.COMMON_SE_OPEN);
        SA.m_AndroidBackKeyCtrl.RaiseBackKeyCallback(OnClickCloseButton);
    }

    public void CloseRq()
    {
        m_Animator.SetTrigger("Close");
        Sound(SoundManagerCtrl.COMMON_SE_CLOSE);
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickCloseButton);
    }

    public void OnClickCloseButton()
    {
        // Without a callback there is no cancel sound either. SetPlaySe has no say over that
        // sound.
        if (m_CallbackClose is null)
            return;
        m_CallbackClose();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;
    public abstract void OnUpdateItem(int itemIndex, Node obj);

    /// <summary>It opens at the list's beginning.</summary>
    protected override void Update()
    {
        // Holds the list at the top in every state but resting open, so during the opening and
        // closing animations too.
        if (IsOpen())
            return;
        m_ScrollRect.StopMovement();
        m_InfiniteScroll.Node.AnchoredPosition = m_InfiniteScroll.Node.AnchoredPosition with { Y = 0f };
    }

    protected override void OnDestroy()
    {
        // Covers a dialog destroyed while open, for which CloseRq never ran; the back key would
        // otherwise still lead to it.
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnClickCloseButton);
        m_CallbackContent = m_CallbackClose = null;
    }

    void Sound(int sound)
    {
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(sound);
    }
}
