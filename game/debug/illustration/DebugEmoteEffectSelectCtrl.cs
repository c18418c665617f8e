/*
 * Makes one button per character effect, from CHAR_EFFECT_HEART up to but not including
 * CHAR_EFFECT_MAX; a tap shows the name and passes on the number.
 */
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

public sealed class DebugEmoteEffectSelectCtrl : DebugEmotePanel
{
    const string Beginning = "CHAR_EFFECT_";

    [Wired] public ButtonCtrl m_ClearButton = null!, m_CloseButton = null!;
    [Wired] ButtonCtrl m_EffectSelectButton = null!;
    [Wired] Text m_EffectNameText = null!;

    public void Init(Action<int> callback)
    {
        for (var effect = CharaEffectType.CHAR_EFFECT_HEART; effect < CharaEffectType.CHAR_EFFECT_MAX; effect++)
        {
            // CHAR_EFFECT_HEART becomes HEART. The copies are needed, because all taps would share
            // the loop variable, which ends at CHAR_EFFECT_MAX.
            var (name, number) = (effect.ToString().Replace(Beginning, "", StringComparison.Ordinal), (int)effect);
            Add(m_EffectSelectButton, name, name, () =>
            {
                m_EffectNameText.Value = name;
                callback(number);
            });
        }
    }
}
