using System.Globalization;

namespace Tomoshibi;

/// <summary>How long somebody else in the room may still get up, on his health bar.</summary>
public sealed class BattleContinueLimitTimeCtrl
{
    const int Nothing = -1;

    BattleCharacterBase m_Parent = null!;
    float m_ContinueLimitTime, m_ContinueDelayTime;
    int m_ContinueLimitNum = Nothing;

    public void Init(BattleCharacterBase parent) => m_Parent = parent;

    public void Set(float limitTime, float delayTime) => (m_ContinueLimitTime, m_ContinueDelayTime, m_ContinueLimitNum) = (limitTime, delayTime, Nothing);

    public void Update(float deltaTime)
    {
        var number = Nothing;
        if (m_ContinueDelayTime > 0f)
            m_ContinueDelayTime -= deltaTime;
        else if (m_ContinueLimitTime > 0f)
        {
            m_ContinueLimitTime -= deltaTime;
            if (m_ContinueLimitTime > 0f)
                number = (int)m_ContinueLimitTime;
        }
        if (number == m_ContinueLimitNum)
            return;
        m_ContinueLimitNum = number;
        Show(number >= 0, number.ToString(CultureInfo.InvariantCulture));
    }

    public void Clear()
    {
        (m_ContinueDelayTime, m_ContinueLimitTime, m_ContinueLimitNum) = (0f, 0f, Nothing);
        Show(false, "");
    }

    void Show(bool isShown, string text)
    {
        if (m_Parent != null && m_Parent.BattleUiMiniHp != null)
            m_Parent.BattleUiMiniHp.SetContinueLimitTimeDisp(isShown, text);
    }
}
