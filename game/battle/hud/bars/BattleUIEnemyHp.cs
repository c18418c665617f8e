using System.Globalization;

namespace Tomoshibi;

/// <summary>Health in several bars, each of its own colour over the next.</summary>
public sealed class BattleUIEnemyHp : BattleUICharacterHp
{
    static readonly Color[] ENEMY_HP_COLORS = [Rgb(84, 153, 206), Rgb(31, 57, 173), Rgb(145, 36, 229), Rgb(108, 8, 100), Rgb(77, 1, 1)];
    static readonly Color[] ENEMY_HP_GRD_COLORS = [Rgb(92, 176, 255), Rgb(122, 81, 255), Rgb(222, 92, 255), Rgb(255, 20, 214), Rgb(254, 32, 58)];
    static readonly Color[] CHAR_HP_COLORS = [Rgb(204, 248, 255)];
    static readonly Color[] CHAR_HP_GRD_COLORS = [Rgb(99, 245, 255)];

    [Wired(Optional = true)] GaugeData? m_NextHp;
    [Wired(Optional = true)] Text? m_HpNum;
    int m_OldColorIndex;

    static Color Rgb(byte red, byte green, byte blue) => Color.FromBytes(red, green, blue, 255);

    static int BarOf(BattleCharacterBase character)
    {
        var rate = character.HpBarRate;
        var bar = (int)rate;
        return bar > 0 && bar == rate ? bar - 1 : bar;
    }

    public override void Reset(BattleCharacterBase? character)
    {
        base.Reset(character);
        if (character == null)
            return;
        m_OldColorIndex = BarOf(character);
        var (colors, lights) = character.Region is REGION.PLAYER or REGION.PLAYER_GIMMICK ? (CHAR_HP_COLORS, CHAR_HP_GRD_COLORS) : (ENEMY_HP_COLORS, ENEMY_HP_GRD_COLORS);
        var (own, next) = m_OldColorIndex < colors.Length ? (m_OldColorIndex, m_OldColorIndex - 1) : colors.Length < 2 ? (0, 0) : Cycle(m_OldColorIndex, colors.Length - 1);
        own = Math.Clamp(own, 0, colors.Length - 1);
        Paint(m_Hp, colors[own], lights[own]);
        if (m_NextHp is not null)
        {
            var hasNext = character.HpBarRate > 1f;
            m_NextHp.GaugeRate = hasNext ? 1f : 0f;
            if (hasNext)
                Paint(m_NextHp, colors[Math.Max(next, 0)], lights[Math.Max(next, 0)]);
        }
        if (m_HpNum != null)
            m_HpNum.Value = own < 1 ? "" : (own + 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>The lowest colour stays for the last bar.</summary>
    static (int Own, int Next) Cycle(int bar, int count)
    {
        var own = (bar - 1) % count + 1;
        return (own, (own - 2) % count + 1);
    }

    static void Paint(GaugeData gauge, Color color, Color light)
    {
        if (gauge.Gauge != null)
            gauge.Gauge.Color = color;
        if (gauge.GaugeLight != null)
            gauge.GaugeLight.Color = light;
    }

    protected override void Update()
    {
        if (!m_IsInit || m_Character.Alive() is not { } character)
            return;
        if (BarOf(character) != m_OldColorIndex)
            Reset(character);
        base.Update();
        if (m_Hp.GaugeLight != null && m_Hp.Gauge != null)
            m_Hp.GaugeLight.FillAmount = m_Hp.Gauge.FillAmount;
    }
}
