/*
 * Splits a large health into bars that are emptied one after another, with the colour of the next
 * one showing beneath. The base class moves the rates inside the bar in use; this class works out
 * which bar that is and, when it changes, goes through Reset to paint the colours and the number
 * anew. BarOf and the base's rate must agree on whole numbers, where both still count the upper
 * bar as full.
 */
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
        // Counted from 0: 2.5 lies in bar 2, but exactly 2 is bar 1, still full. No health gives
        // bar 0.
        return bar > 0 && bar == rate ? bar - 1 : bar;
    }

    public override void Reset(BattleCharacterBase? character)
    {
        base.Reset(character);
        if (character == null)
            return;
        m_OldColorIndex = BarOf(character);
        // Colour and light are read with the same index, so the two lists of a pair must be
        // equally long.
        var (colors, lights) = character.Region is REGION.PLAYER or REGION.PLAYER_GIMMICK
            ? (CHAR_HP_COLORS, CHAR_HP_GRD_COLORS) : (ENEMY_HP_COLORS, ENEMY_HP_GRD_COLORS);
        var (own, next) = (ColorOf(m_OldColorIndex, colors.Length), ColorOf(m_OldColorIndex - 1, colors.Length));
        Paint(m_Hp, colors[own], lights[own]);
        if (m_NextHp is not null)
        {
            // Exactly 1 is the last bar, full, and has nothing beneath it.
            var hasNext = character.HpBarRate > 1f;
            m_NextHp.GaugeRate = hasNext ? 1f : 0f;
            if (hasNext)
                Paint(m_NextHp, colors[next], lights[next]);
        }
        // The number counts the bars left, so bar 2 reads 3. The last bar shows none, nor does the
        // player's side, whose single colour is always 0.
        if (m_HpNum != null)
            m_HpNum.Value = own < 1 ? "" : (m_OldColorIndex + 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Above the highest colour they begin again; the lowest stays for the last bar.</summary>
    static int ColorOf(int bar, int colors) => bar < colors ? Math.Max(bar, 0) : colors < 2 ? 0 : (bar - 1) % (colors - 1) + 1;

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
        // Before the base moves the rates: from 2.1 to 1.9 the fraction leaps from 0.1 to 0.9,
        // which it would take for a large heal. Reset puts the bars straight there.
        if (BarOf(character) != m_OldColorIndex)
            Reset(character);
        base.Update();
        if (m_Hp.GaugeLight != null && m_Hp.Gauge != null)
            m_Hp.GaugeLight.FillAmount = m_Hp.Gauge.FillAmount;
    }
}
