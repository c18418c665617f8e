namespace Tomoshibi;

/// <summary>A dialog of one screen with a machine of its own: it opens and closes when it is told, with or without a sound.</summary>
public abstract class QuestionDialogCtrl : BaseDialogCtrl
{
    [Wired] protected Animator m_Animator = null!;

    protected bool m_IsPlaySe = true;

    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;

    public virtual void OpenRq()
    {
        m_Animator.SetTrigger("Open");
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public void CloseRq() => m_Animator.SetTrigger("Close");
    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
}
