namespace Tomoshibi;

/// <summary>A colour that changes over time and is written where it belongs. Its owner advances it; others may follow it.</summary>
public sealed class BattleEventObjectColor
{
    Color m_Start = Color.White, m_End = Color.White, m_SecondColor = Color.White;
    float m_Time, m_EndTime, m_Accele;
    Action<Color>? SetFunction;
    BattleEventObjectColor? m_SyncParent;
    List<BattleEventObjectColor?>? m_SyncChild;

    /// <summary>The last colour written, the multiplier in it.</summary>
    public Color Current { get; private set; } = Color.White;

    /// <summary>Multiplies every colour; a new one shows at once.</summary>
    public Color SecondCurrent
    {
        get => m_SecondColor;
        set
        {
            if (m_SecondColor == value)
                return;
            m_SecondColor = value;
            ForceUpdate();
        }
    }

    public void Init(Action<Color> setFunc) => Init(setFunc, Color.White);
    public void Init(Action<Color> setFunc, Color color) => (SetFunction, Current) = (setFunc, color);

    /// <summary>Colours the object's skeleton and sets the opacity of its canvas group, as far as it has them.</summary>
    public void Init(Node target)
    {
        var skeleton = target.Get<Skeleton>();
        var group = target.Get<CanvasGroup>();
        Init(color =>
        {
            if (skeleton != null)
                skeleton.Color = color;
            if (group != null)
                group.Alpha = color.A;
        });
    }

    public void Set(Color color, bool setInParent = false)
    {
        if (m_SyncParent is not null && !setInParent)
            return;
        Current = color * m_SecondColor;
        SetFunction?.Invoke(Current);
        foreach (var follower in m_SyncChild ?? [])
            follower?.Set(Current, true);
    }

    /// <summary>An <paramref name="accele"/> above 1 starts slowly, one below 1 fast.</summary>
    public void ColorToUpdate(Color color, float time, float accele)
    {
        (m_Start, m_End, m_Time, m_EndTime, m_Accele) = (Current, color, 0f, time, accele);
        if (time <= 0f)
            Set(color);
    }

    public void UpdateManual(float deltaTime)
    {
        if (m_Time >= m_EndTime)
            return;
        m_Time += deltaTime;
        ForceUpdate();
    }

    public void ForceUpdate() => Set(m_Time >= m_EndTime ? m_End : Color.Lerp(m_Start, m_End, MathF.Pow(m_Time / m_EndTime, m_Accele)));

    public void Reset()
    {
        m_SecondColor = Color.White;
        Set(Color.White);
    }

    public void AddSync(BattleEventObjectColor target)
    {
        (m_SyncChild ??= []).Add(target);
        target.m_SyncParent = this;
        target.Set(Current, true);
    }

    public void RemoveSync(BattleEventObjectColor target)
    {
        if (m_SyncChild is null)
            return;
        m_SyncChild.Remove(target);
        target.m_SyncParent = null;
    }
}
