namespace Tomoshibi;

/// <summary>Shown while the game waits for a server's answer: one of the walking lantern-bearers, drawn by lot.</summary>
public sealed class APILoadingCtrl : Component
{
    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] Node[] m_ObjectLoadCharas = [];
    [Wired] Node m_Gradation = null!;

    protected override void Awake()
    {
        Node.Active = false;
        SA.m_APILoadingCtrl = this;
        PickCharacter();
    }

    protected override void Start()
    {
        if (!SVO.IsIphoneX())
            return;
        m_Gradation.OffsetMax = m_Gradation.OffsetMax with { X = CommonCanvasCtrl.IPHONEX_OFFSET_MAX.X };
        m_Gradation.OffsetMin = m_Gradation.OffsetMin with { X = CommonCanvasCtrl.IPHONEX_OFFSET_MIN.X };
        m_Gradation.SetLocalPositionY(m_Gradation.LocalPosition.Y + CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y);
        m_Gradation.SetSizeDeltaHeight(m_Gradation.SizeDelta.Y - CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y);
    }

    public void OpenRq()
    {
        if (m_CanvasGroupAlpha.IsClose())
            PickCharacter();
        m_CanvasGroupAlpha.OpenRq(null);
    }

    public void CloseRq() => m_CanvasGroupAlpha.CloseRq(null);
    public bool IsOpen() => m_CanvasGroupAlpha.IsOpen();
    public bool IsClose() => m_CanvasGroupAlpha.IsClose();
    /// <summary>From the first moment of an opening to the last of a closing.</summary>
    public bool IsProcessing() => Node.ActiveInScene;

    void PickCharacter()
    {
        foreach (var character in m_ObjectLoadCharas)
            character.Active = false;
        if (m_ObjectLoadCharas.Length > 0)
            m_ObjectLoadCharas[Dice.Range(0, m_ObjectLoadCharas.Length)].Active = true;
    }
}
