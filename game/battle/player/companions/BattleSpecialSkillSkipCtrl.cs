namespace Tomoshibi;

/// <summary>A tap ends the own great art for those who have seen enough of it.</summary>
public sealed class BattleSpecialSkillSkipCtrl
{
    BattlePlayer m_Parent = null!;
    float m_StartSpecialSkillSkipTime = -1f, m_DeltaTime;

    public bool SkipEnable { get; set; } = true;

    public void Init(BattlePlayer parent)
    {
        m_Parent = parent;
        (m_StartSpecialSkillSkipTime, m_DeltaTime, SkipEnable) = (-1f, 0f, true);
    }

    public void StartSpecialSkillSkip(float afterSecound) => (m_StartSpecialSkillSkipTime, m_DeltaTime, SkipEnable) = (afterSecound, 0f, false);

    public void Update()
    {
        if (SkipEnable && m_Parent.IsSuperSkill && IsTouch() && !m_Parent.IsSpecialSkillSkipMode)
        {
            if (m_Parent.IsCutIn)
            {
                if (BattleUI.Instance != null)
                    BattleUI.Instance.Fade(false, 0f, false, false);
                m_Parent.OnSpecialSkillSkipCutIn();
            }
            m_Parent.ModeChange(CHARA_MODE.SUPER_SKILL_SKIP_START);
            return;
        }
        if (m_StartSpecialSkillSkipTime < 0f)
            return;
        m_DeltaTime += SQ_BattleCtrl.Instance!.GameDeltTimeNoScale;
        if (m_DeltaTime >= m_StartSpecialSkillSkipTime)
            (m_StartSpecialSkillSkipTime, m_DeltaTime, SkipEnable) = (-1f, 0f, true);
    }

    public static bool IsTouch() => Input.Touches is [{ Phase: TouchPhase.Began }, ..];
}
