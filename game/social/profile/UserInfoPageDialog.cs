/*
 * Turns between the two pages of the notebook, with or without movement. OpenRq only notes the
 * wish, and Update carries it out: Settle puts both pages in place at once, while Turn goes step
 * by step, closing the old page, changing the title and opening the new one. IsAnimation stays
 * true from the request until the new page has opened, and IsUserInfo and IsUserInfoDetail are
 * false for that time. Awake also prepares the texts, the picture loader and the input fields that
 * the rest of the class uses.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The notebook: a page with the favourites and one with the record. Whoever counts most for the player stands beside both.</summary>
public sealed partial class UserInfoPageDialog : Component
{
    public enum PageType
    {
        USER_INFO,
        USER_INFO_DETAIL,
    }

    /// <summary>All that moves when one page turns.</summary>
    public sealed class UITransitionAnimator
    {
        public Animator[] m_AnimatorArray = [];
        public string m_AnimName = "";

        /// <summary>
        /// Asks about the state that Play started last. One animator is enough to make it true, and
        /// an empty array gives false, so such a page counts as finished at once.
        /// </summary>
        public bool IsPlaying => Array.Exists(m_AnimatorArray, animator => animator.RestsIn(m_AnimName));

        public void Play(string state)
        {
            m_AnimName = state;
            foreach (var animator in m_AnimatorArray)
                animator.Play(state);
        }
    }

    [Wired] UITransitionAnimator m_InfoUIAnimator = null!, m_DetailUIAnimator = null!;

    UITransitionAnimator? m_OpenAnim, m_CloseAnim;
    bool m_TransitionRq;
    /// <summary>The page stands there from its first frame on.</summary>
    bool isStill;
    /// <summary>
    /// Names the new page from the request on, even while the old one is still closing.
    /// </summary>
    PageType m_PageType;
    string m_HeaderTitle = "", m_UserInfoTitle = "", m_UserInfoDetailTitle = "";

    public bool IsAnimation => m_OpenAnim is not null || m_CloseAnim is not null;
    public bool IsUserInfo => !IsAnimation && m_PageType == PageType.USER_INFO;
    public bool IsUserInfoDetail => !IsAnimation && m_PageType == PageType.USER_INFO_DETAIL;

    protected override void Awake()
    {
        var title = text_mast_Proxy.Get_string("USER_INFO_TITLE");
        m_UserInfoTitle = text_mast_Proxy.Format("USER_INFO_TITLE_FORMAT", title, text_mast_Proxy.Get_string("USER_INFO_FAVORITE_TEXT"));
        m_UserInfoDetailTitle = text_mast_Proxy.Format("USER_INFO_TITLE_FORMAT", title, text_mast_Proxy.Get_string("USER_INFO_DETAIL_TEXT"));
        mainPicture = new(m_CharaImage, m_LoadingIcon);
        m_AwardListButtonText.Value = text_mast_Proxy.Get_string("AWARD_LIST_BUTTON_TEXT");
        m_AwardName.Value = text_mast_Proxy.Get_string("NOT_SET_AWARD_NAME");
        m_AwardDesc.Value = text_mast_Proxy.Get_string("NOT_SET_AWARD_DESC");
        m_PvpFollowButton.SetTitle(text_mast_Proxy.Get_string("PVP2_USER_INFO_FOLLOW_BUTTON"));
        m_PvpUnFollowButton.SetTitle(text_mast_Proxy.Get_string("PVP2_USER_INFO_UNFOLLOW_BUTTON"));
        BindInput();
    }

    protected override void OnEnable()
    {
        m_RecordButton.Node.Active = true;
        // Stands the page still after each enabling. A turn that was cut off therefore ends at the
        // page it was heading for.
        SetPage(m_PageType);
    }

    protected override void OnDisable() => m_RecordButton.Node.Active = false;
    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_CharaImage);

    protected override void Update()
    {
        if (isStill)
            Settle();
        else
            Turn();
    }

    public void InfoUIOpenRq() => OpenRq(PageType.USER_INFO, isAnimated: true);
    public void InfoDetailUIOpenRq() => OpenRq(PageType.USER_INFO_DETAIL, isAnimated: true);
    public void SetPage(PageType page) => OpenRq(page, isAnimated: false);

    /// <summary>
    /// A still request drops a turn under way, sets the title at once and leaves the rest to
    /// Settle. An animated one leaves the old title until its page has closed.
    /// </summary>
    void OpenRq(PageType page, bool isAnimated)
    {
        m_PageType = page;
        m_HeaderTitle = page == PageType.USER_INFO_DETAIL ? m_UserInfoDetailTitle : m_UserInfoTitle;
        m_TransitionRq = isAnimated;
        isStill = !isAnimated;
        (m_OpenAnim, m_CloseAnim) = !isAnimated ? default : page == PageType.USER_INFO_DETAIL ? (m_DetailUIAnimator, m_InfoUIAnimator)
            : (m_InfoUIAnimator, m_DetailUIAnimator);
        if (isStill)
            SA.m_HeaderCtrl.SetTitleName(m_HeaderTitle);
    }

    void Settle()
    {
        // Settle runs once per request. Afterwards Update goes to Turn, which does nothing while
        // both animators are null.
        isStill = false;
        var isDetail = m_PageType == PageType.USER_INFO_DETAIL;
        m_InfoUIAnimator.Play(isDetail ? "CloseLoop" : "OpenLoop");
        m_DetailUIAnimator.Play(isDetail ? "OpenLoop" : "CloseLoop");
    }

    void Turn()
    {
        if (m_TransitionRq)
        {
            // This Update only starts the closing; the next one is the first to ask whether it is
            // still playing.
            m_TransitionRq = false;
            m_CloseAnim?.Play("Close");
        }
        else if (m_CloseAnim is { } closing)
        {
            if (closing.IsPlaying)
                return;
            // m_OpenAnim is still set here, so IsAnimation doesn't drop to false between closing
            // and opening.
            m_CloseAnim = null;
            SA.m_HeaderCtrl.SetTitleName(m_HeaderTitle);
            m_OpenAnim?.Play("Open");
        }
        else if (m_OpenAnim?.IsPlaying == false)
            m_OpenAnim = null;
    }
}
