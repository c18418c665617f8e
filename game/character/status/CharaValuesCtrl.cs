/*
 * Writes a person's name, level and values into the texts and shows the element's icon. Subclasses
 * call ShowValues, which may be repeated for another person, since it overwrites each text.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Somebody's name, element and values.</summary>
public abstract class CharaValuesCtrl : Component
{
    [Wired] protected Text m_CharaNameText = null!;
    [Wired] Text m_LVText = null!, m_HPText = null!, m_ATKText = null!, m_DEFText = null!, m_TECText = null!;
    [Wired] protected Node m_Container = null!;
    [Wired] Node m_ElementIconPrefab = null!, m_ElementIconEmitter = null!;
    ElementIconCtrl? m_ElementIconCtrl;

    protected void ShowValues(CharaVO chara)
    {
        // The icon is made at the first call and kept; later calls only give it another element.
        // Without this check icons would pile up under the emitter.
        if (m_ElementIconCtrl == null)
            m_ElementIconCtrl = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>(m_ElementIconPrefab, m_ElementIconEmitter);
        m_ElementIconCtrl.Init(chara.element);
        // Level 5 of 40 reads "5/40".
        m_LVText.Value = string.Create(CultureInfo.InvariantCulture, $"{chara.level}/{chara.max_level}");
        m_HPText.Value = chara.current_hp.ToString(CultureInfo.InvariantCulture);
        m_ATKText.Value = chara.current_attack.ToString(CultureInfo.InvariantCulture);
        m_DEFText.Value = chara.current_defense.ToString(CultureInfo.InvariantCulture);
        m_TECText.Value = chara.current_tech.ToStringCharTech(false, true);
        m_CharaNameText.Value = chara.m_chara_mast_VO?.chara_name ?? "";
    }
}
