namespace Tomoshibi;

/// <summary>What "back" does: the action on top of a stack that screens push when they open and pop when they close.</summary>
public sealed class AndroidBackKeyCtrl : Component
{
    static readonly Action nothing = static () => { };

    readonly List<(Action Run, bool IsRaised)> m_BackKeyEvent = [];

    /// <summary>What a press runs; null when nothing is open.</summary>
    Action? m_CallbackBackKey => m_BackKeyEvent.Count > 0 ? m_BackKeyEvent[^1].Run : null;

    protected override void Awake() => SA.m_AndroidBackKeyCtrl = this;

    protected override void Update()
    {
        if (Input.WasPressed(Key.Escape) && !SA.m_APILoadingCtrl.IsProcessing())
            m_CallbackBackKey?.Invoke();
    }

    public void PushBackKeyCallback(Action callbackBackKey) => m_BackKeyEvent.Add((callbackBackKey, false));

    /// <summary>For what may be asked to open while it is open: its one entry comes to the top. It lies over the scenes and closes without them.</summary>
    public void RaiseBackKeyCallback(Action callbackBackKey)
    {
        RemoveBackKeyCallback(callbackBackKey);
        m_BackKeyEvent.Add((callbackBackKey, true));
    }

    public void PopBackKeyCallback()
    {
        if (m_BackKeyEvent.Count > 0)
            m_BackKeyEvent.RemoveAt(m_BackKeyEvent.Count - 1);
    }

    /// <summary>Removes one entry wherever it lies: what closes takes its own action with it and no other.</summary>
    public void RemoveBackKeyCallback(Action callbackBackKey) => RemoveLast(entry => entry.Run == callbackBackKey);

    public void ClearBackKeyCallback() => m_BackKeyEvent.Clear();

    public int GetStackCount() => m_BackKeyEvent.Count;

    /// <summary>A scene on top of others takes its own entry along, from below a message that may lie over it; a single one takes the whole stack.</summary>
    public void CallbackCleanupByAdditiveSceneCount()
    {
        if (SA.m_SQManager.AdditiveSceneCount < 1)
            ClearBackKeyCallback();
        else
            RemoveLast(static entry => !entry.IsRaised);
    }

    /// <summary>"Back" does nothing while this is on top.</summary>
    public void PushDummyCallback() => PushBackKeyCallback(nothing);

    void RemoveLast(Predicate<(Action Run, bool IsRaised)> isMeant)
    {
        var index = m_BackKeyEvent.FindLastIndex(isMeant);
        if (index >= 0)
            m_BackKeyEvent.RemoveAt(index);
    }
}
