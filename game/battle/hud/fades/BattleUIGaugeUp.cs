namespace Tomoshibi;

/// <summary>Lights that fly from a blow to the gauge that it fills; the gauge waits for them.</summary>
public sealed class BattleUIGaugeUp : Component
{
    public enum UP_TYPE { HP, SPECIAL, CHAR_SKILL, ACCE_SKILL }

    const float Flight = 0.6f;

    /// <summary>One for each kind.</summary>
    [Wired] ParticleSystem[] m_Particles = [];
    /// <summary>How much one light stands for.</summary>
    [Wired] float[] m_ValueParNum = [];

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init() { }

    public void PlayGaugeUp(UP_TYPE upType, float val, Vector3 pos)
    {
        var lights = m_Particles[(int)upType];
        lights.Node.LocalPosition = new(CameraUtil.WorldPosToCanvasLocalPosForBattle(Battle.BattleCamera.TargetCamera, Battle.Canvas, pos, Node), 0f);
        lights.BurstCount = (int)Math.Max(1f, val / m_ValueParNum[(int)upType]);
        lights.Play();
        var ui = Battle.m_BattleUI;
        switch (upType)
        {
            case UP_TYPE.HP when !Battle.IsOsd: ui.CharacterFace.HpGauge.SetHealDelay(Flight); break;
            case UP_TYPE.SPECIAL: ui.SuperSkilllButton.SetDelay(Flight); break;
            case UP_TYPE.CHAR_SKILL: ui.SkillButtons[0].SetDelay(Flight); break;
            case UP_TYPE.ACCE_SKILL: ui.SkillButtons[1].SetDelay(Flight); break;
        }
    }

    public void OnFade(bool isIn)
    {
        foreach (var lights in m_Particles)
            lights.Node.Active = isIn;
    }
}
