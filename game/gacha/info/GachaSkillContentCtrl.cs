/*
 * Fills the detail row of a skill with its icon, name, description and maximum values, all from
 * one accessory row. Init works out the bullet count and cool time from a default and a step;
 * ResetParam clears the texts, while the pooled icon is kept until AllSpriteRelease.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A skill that may come.</summary>
public sealed class GachaSkillContentCtrl : BaseGachaInfoContent
{
    [Wired] Node m_IconParent = null!;
    [Wired] Text m_SkillName = null!, m_Power = null!, m_EffectTime = null!, m_BulletNum = null!, m_CoolTime = null!, m_SkillDescription = null!;
    cItemIconController? m_Icon;

    public override void Init(string productId)
    {
        base.Init(productId);
        if (accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(Id) is not { } row)
            return;
        ShowIcon(ref m_Icon, m_IconParent);
        ShowValues(row);
        m_SkillName.Value = row.accessory_name;
        // Skill types 2 and 3 show a fixed text in place of a power.
        m_Power.Value = row.accessory_skill_type is 2 or 3 ? text_mast_Proxy.Get_string("PARAM_NOTHING") : row.power_max.ToStringParam(true, true);
        m_EffectTime.Value = Seconds(row.buff_time_max);
        // The cast applies to count_default alone: 3 with a step of 1 and a max_limit_over of 4
        // gives 3 + 1 * 4 = 7.
        m_BulletNum.Value = ((int)row.count_default + row.count_add * row.max_limit_over).ToString(CultureInfo.InvariantCulture);
        // Here the step is taken off: 20 - 0.5 * 4 = 18.
        m_CoolTime.Value = Seconds(row.cooltime_default - row.cooltime_add * row.max_limit_over);
        m_SkillDescription.Value = row.accessory_desc.ToCorrectLine();

        static string Seconds(float time) => time.ToString(CultureInfo.InvariantCulture) + text_mast_Proxy.Get_string("GACHA_TIME_SEC");
    }

    public override void ResetParam()
    {
        foreach (var text in (Text[])[m_SkillName, m_Power, m_EffectTime, m_BulletNum, m_CoolTime, m_SkillDescription])
            text.Value = "";
    }

    public override void AllSpriteRelease() => GiveBack(ref m_Icon);
}
