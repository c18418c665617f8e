namespace Tomoshibi;

/// <summary>The night is won. Goes on with a tap, or by itself.</summary>
public sealed class BattleUIGameClear : Component
{
    const float AUTO_NEXT_TIME_SEC = 2f;

    [Wired] ButtonCtrl m_NextButton = null!;
    [Wired] Image m_Words = null!;
    /// <summary>The words for whoever has won the last lord of a chapter.</summary>
    [Wired] Sprite m_Dawn = null!;
    Animator m_Animator = null!;
    bool m_IsTaped;
    float m_ElapsedTime;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public bool IsOpen => m_Animator.RestsIn("OpenLoop");
    public bool IsTap => m_IsTaped;
    public bool IsFinish => Battle.m_BattleUI.IsEndWipeAnimation;

    protected override void Awake()
    {
        m_Animator = Get<Animator>()!;
        m_NextButton.SetOnPointerClickCallback(OnTapCallcack);
        if (SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetIphoneXFullScreen(Node);
        if (SVO.battle_quest?.IsLastLordOfChapter() != true)
            return;
        m_Words.Sprite = m_Dawn;
        m_Words.SetNativeSize();
    }

    public void Open()
    {
        // The last news of a race would stand in the words' way.
        if (Battle.PvpUICtrl.Alive() is { } race)
            race.PvpTelop.Node.Active = false;
        m_Animator.SetTrigger("Open");
    }

    public void OnTapCallcack()
    {
        if (!m_IsTaped)
            Battle.m_BattleUI.PlayWipeAnimation(Battle.CloseWipeType, false);
        m_IsTaped = true;
    }

    public void ForceEnd() => Battle.m_BattleUI.PlayWipeAnimation(BattleUI.WipeType.ForceClose, false);

    protected override void Update()
    {
        if (!IsOpen || m_IsTaped)
            return;
        m_ElapsedTime += Clock.UnscaledDelta;
        if (m_ElapsedTime >= AUTO_NEXT_TIME_SEC)
            OnTapCallcack();
    }
}
