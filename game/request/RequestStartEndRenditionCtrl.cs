/*
 * Plays the short scene of a figure setting out or coming home. Init resets the state and starts
 * loading the figure, and OpenRq picks the label and asks the panel to open. From then on Update
 * counts the time and, after a short stand, starts the pose: a gesture and then walking for the
 * start, a row of joyful poses for the end. The caller polls IsClose, which also clears m_IsOpen
 * and so stops the count.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Shows somebody set out on a request or come back from it.</summary>
public sealed class RequestStartEndRenditionCtrl : Component
{
    public const int MODE_START = 0;
    public const int MODE_END = 1;

    const float MINI_CHARA_SIZE = 165f;

    /// <summary>
    /// Seconds of open time before the pose starts and a skip is allowed.
    /// </summary>
    [Wired(Optional = true)] float m_NextPoseStartSec = 0.8f;
    [Wired(Optional = true)] float SE_DELAY_TIME = 1.5f;
    [Wired] Node m_CharaParent = null!;
    [Wired] SimpleButtonCtrl m_SkipButton = null!;
    [Wired] Text m_StartLabel = null!, m_EndLabel = null!;

    PanelSwitch? panel;
    int m_Mode, m_ClearAnimIndex;
    bool m_IsLoading, m_IsNextPoseStarted;
    float m_AnimationCnt;
    /// <summary>
    /// Whose figure was asked for last; Stand compares it to turn away one that comes too late.
    /// </summary>
    string shownId = "";
    Node? m_SpineGameObject;
    Skeleton? m_SkeletonAnim;

    public bool m_IsOpen { get; set; }
    public bool m_IsSkippable { get; set; }

    PanelSwitch Panel => panel ??= new(Get<Animator>());

    public bool IsLoading() => m_IsLoading;
    public bool IsOpen() => !Panel.IsClose;
    public void ForceClose() => Get<Animator>()!.SetTrigger("ForceClose");

    /// <summary>
    /// More than a question: m_IsOpen stays true after the panel has closed until somebody calls
    /// this.
    /// </summary>
    public bool IsClose()
    {
        if (!Panel.IsClose)
            return false;
        m_IsOpen = false;
        return true;
    }

    public void Init(string chara_id, Action? skipCallback)
    {
        m_StartLabel.Value = text_mast_Proxy.Get_string("REQUEST_TEXT_START");
        m_EndLabel.Value = text_mast_Proxy.Get_string("REQUEST_TEXT_END");
        (m_AnimationCnt, m_IsLoading, m_IsNextPoseStarted, m_IsSkippable, shownId) = (0f, true, false, false, chara_id);
        // Has to happen before the new load, because Stand refuses a figure while another is held.
        ReturnFigure();
        m_SkipButton.SetOnPointerClickCallback(skipCallback);
        ResourceUtil.LoadMiniChara(chara_id, figure => Stand(figure, chara_id));
    }

    public void OpenRq(int mode)
    {
        // Another value keeps the mode of the time before.
        if (mode is MODE_START or MODE_END)
            m_Mode = mode;
        (m_StartLabel.Node.Active, m_EndLabel.Node.Active) = (m_Mode == MODE_START, m_Mode == MODE_END);
        Panel.OpenRq();
    }

    /// <summary>Before what its screen shows, instead of behind it.</summary>
    public static void BringForward(Node figure, int order)
    {
        if (figure.Get<Renderer>() is { } renderer)
            renderer.SortingOrder = order;
    }

    protected override void Update()
    {
        Panel.Serve(Open, static () => { });
        // A figure knows nothing of its panel's fading.
        m_CharaParent.Active = !Panel.IsClose;
        if (!m_IsOpen)
            return;
        // Compared before the frame's time is added. With 0.8 and frames of 0.25 seconds the count
        // reads 0, 0.25, 0.5, 0.75 and 1, so the pose starts on the fifth pass.
        if (!m_IsNextPoseStarted && m_NextPoseStartSec <= m_AnimationCnt)
            StartPose();
        m_AnimationCnt += Clock.SmoothDelta;
    }

    protected override void OnDestroy() => ReturnFigure();

    void Open()
    {
        Get<Animator>()!.SetTrigger(m_Mode == MODE_START ? "StartOpen" : "EndOpen");
        m_IsOpen = true;
    }

    void Stand(Node? figure, string chara_id)
    {
        if (this == null || chara_id != shownId || m_SpineGameObject != null)
        {
            MiniCharaManagerCtrl.GiveBack(figure);
            return;
        }
        // Loading is over even if no figure came, so a caller that waits for it can go on.
        m_IsLoading = false;
        m_SpineGameObject = figure;
        if (figure == null)
            return;
        OutGameUtility.PlaceMiniChara(figure, m_CharaParent, chara_id, MINI_CHARA_SIZE);
        // Counted from this canvas's own order, so the figure stays in front wherever the canvas
        // is sorted.
        BringForward(figure, Get<Canvas>()!.SortingOrder + OutGameConst.RequestStartEndRendition_CharaSortOrder);
        figure.Active = true;
        m_SkeletonAnim = figure.Get<Skeleton>();
        if (m_SkeletonAnim == null)
            return;
        m_SkeletonAnim.Completed += FinishAnim;
        // A loop, which FinishAnim ignores; the figure stands until StartPose.
        m_SkeletonAnim.Play(0, "stand", true);
    }

    /// <summary>Nobody waits for a figure that could not be had.</summary>
    void StartPose()
    {
        m_IsNextPoseStarted = m_IsSkippable = true;
        m_ClearAnimIndex = 0;
        if (m_Mode == MODE_START)
            SetStartPose();
        else
            SetClearPose();
    }

    void SetStartPose()
    {
        // The steps are heard even without a figure.
        StartRoutine(PlayWalkingSE());
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Play(0, "skill_magic", false);
    }

    void SetClearPose()
    {
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Play(0, MiniCharaClearPoseCtrl.GetClearPoseName(m_SkeletonAnim, ref m_ClearAnimIndex), false);
    }

    void FinishAnim(SkeletonTrack track)
    {
        // Ends of loops are passed over, as is whatever ends before the pose has begun.
        if (track.Loops || !m_IsNextPoseStarted)
            return;
        if (m_Mode == MODE_START)
        {
            m_SkeletonAnim!.Play(0, "move", true);
            return;
        }
        // An unchanged index marks the last pose, which is then looped; a changed one plays once
        // and leads back here.
        var before = m_ClearAnimIndex;
        var name = MiniCharaClearPoseCtrl.GetClearPoseName(m_SkeletonAnim!, ref m_ClearAnimIndex);
        m_SkeletonAnim!.Play(0, name, before == m_ClearAnimIndex);
    }

    IEnumerator PlayWalkingSE()
    {
        yield return Wait.Seconds(SE_DELAY_TIME);
        // Checked after the delay, so a scene closed in the meantime makes no sound.
        if (m_IsOpen)
            SA.m_SoundManagerCtrl.PlaySE(OutGameConst.requestWalkingSE, 1f, 1f);
    }

    /// <summary>
    /// Used by Init and OnDestroy. The handler is taken off before the figure goes back, since the
    /// pool may lend it to somebody else; clearing the fields lets Stand accept the next one.
    /// </summary>
    void ReturnFigure()
    {
        if (m_SkeletonAnim != null)
            m_SkeletonAnim.Completed -= FinishAnim;
        MiniCharaManagerCtrl.GiveBack(m_SpineGameObject);
        (m_SpineGameObject, m_SkeletonAnim) = (null, null);
    }
}
