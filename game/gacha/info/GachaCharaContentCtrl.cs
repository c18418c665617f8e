/*
 * Fills the detail row of a character from the master tables: portrait, signs, names, maximum
 * values and skills. Init stores the product through the base class, stops if a needed table row
 * is missing, then starts the portrait load and fills the rest without waiting for it. ShowPicture
 * ends the load and sets IsLoadCompleted. Rows are used again for other products, so ResetParam
 * should run before Init to clear what the last one left.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Somebody who may come.</summary>
public sealed class GachaCharaContentCtrl : BaseGachaInfoContent
{
    /// <summary>
    /// The numbers serve as indices into Details of GachaInfoContentParentCtrl and into the height
    /// list of GachaInfoFrameCtrl, so a new or moved member has to be matched there.
    /// </summary>
    public enum ContentType { Chara, Skill, Equip }

    static readonly Vector2 middle = new(0.5f, 0.5f);

    [Wired] Image m_ProductImage = null!;
    [Wired] ButtonCtrl m_VoiceButton = null!;
    [Wired] RarityIconCtrl m_Rarity = null!;
    [Wired] CharaTypeIconCtrl m_CharaType = null!;
    [Wired] ElementIconCtrl m_ElementType = null!;
    [Wired] Text m_CharaName = null!, m_Phonetic = null!, m_Cv = null!, m_Illustrator = null!;
    [Wired] CharaPhoneticResizer m_CharaPhoneticResizer = null!;
    [Wired] Text m_Stamina = null!, m_Power = null!, m_Defence = null!, m_Tech = null!, m_Luck = null!, m_Speed = null!;
    [Wired] Text m_DefaultSkillName = null!, m_DefaultSkillDescription = null!, m_SpecialSkill = null!,
        m_SpecialSkillDescription = null!, m_LeaderSkill = null!, m_LeaderSkillInfo = null!;

    Text[] Texts =>
        [m_CharaName, m_Phonetic, m_Cv, m_Illustrator, m_Stamina, m_Power, m_Defence, m_Tech, m_Luck, m_Speed, m_DefaultSkillName,
            m_DefaultSkillDescription, m_SpecialSkill, m_SpecialSkillDescription, m_LeaderSkill, m_LeaderSkillInfo];
    /// <summary>
    /// The picture has to stay first: Init skips it when it shows the signs, because ShowPicture
    /// decides on it once the load has ended.
    /// </summary>
    Node[] Signs => [m_ProductImage.Node, m_Rarity.Node, m_CharaType.Node, m_ElementType.Node];

    /// <summary>
    /// Id is read at the press, so a callback that is set once still names the character then
    /// shown.
    /// </summary>
    public void SetVoiceButtonCallback(Action<string, Action> callback) =>
        m_VoiceButton.SetOnPointerClickCallback(() => callback(Id, OutGameUtility.PlayRandomIntroVoice));

    public override void Init(string productId)
    {
        base.Init(productId);
        // All three lookups have to succeed. The list pattern takes the first leader skill row and
        // fails on null as well as on an empty list. After a failure nothing is filled and
        // IsLoadCompleted stays false.
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(Id) is not { } person
            || chara_special_skill_level_mast_Proxy.Get_chara_special_skill_level_mast_VO_From_chara_id(Id) is not { } special
            || chara_leader_skill_level_mast_Proxy.Get_chara_leader_skill_level_mast_VOs_From_chara_id(Id) is not [var leader, ..])
            return;
        ResourceUtil.LoadCharaPoseImage(Id, picture =>
        {
            // The row may stand for somebody else by now.
            if (this != null && ProductId == productId)
                ShowPicture(picture);
        });
        foreach (var sign in Signs.Skip(1))
            sign.Active = true;
        m_Rarity.Init((int)person.rarity);
        m_CharaType.Init(chara_sort_mast_Proxy.GetMainTypeFromCharaType(person.chara_type));
        m_ElementType.Init((Element)person.element_type);
        (m_CharaName.Value, m_Phonetic.Value, m_Cv.Value, m_Illustrator.Value) = (person.chara_name, person.chara_kana, person.cv, person.illustrator);
        (m_Stamina.Value, m_Power.Value, m_Defence.Value, m_Speed.Value) =
            (Number(person.hp_max), Number(person.attack_max), Number(person.defense_max), Number(person.speed_max));
        (m_Tech.Value, m_Luck.Value) = (person.tech_max.ToStringCharTech(true, true), person.luck_max.ToStringLuck(true, true));
        // The default skill is looked up among the accessories. Unlike the rows above it may be
        // missing, which leaves both texts empty.
        var skill = accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(person.accessory_default_id);
        (m_DefaultSkillName.Value, m_DefaultSkillDescription.Value) = (skill?.accessory_name ?? "", InLines(skill?.accessory_desc ?? ""));
        (m_SpecialSkill.Value, m_SpecialSkillDescription.Value) = (special.special_skill_name, InLines(special.special_skill_desc));
        (m_LeaderSkill.Value, m_LeaderSkillInfo.Value) = (OrNone(leader.leader_skill_name), OrNone(leader.leader_skill_desc.ToCorrectLine()));
        // Hides the parent, and so whatever else stands under it, while the phonetic text below is
        // hidden alone.
        m_Illustrator.Node.Parent!.Active = OutGameUtility.IsDisplayCharaInfo(person.illustrator);
        m_Phonetic.Node.Active = OutGameUtility.IsDisplayCharaInfo(person.chara_kana);
        // Placed after the texts and their visibility are set, and handed on as well so that a
        // font resize places it again.
        m_CharaPhoneticResizer.UpdatePosition();
        m_CharaPhoneticResizer.SetOnResizeFontCallback(m_CharaPhoneticResizer.UpdatePosition);

        static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
        static string InLines(string text) => BalloonText.AutoNewLineMessage(text.ToCorrectLine());
        // Serves both the name and the description, so a character without a leader skill shows
        // the same words in both places.
        static string OrNone(string text) => text.IsNullOrNullStringOrEmpty() ? text_mast_Proxy.Get_string("GACHA_INFO_NOT_LEADER_SKILL") : text;
    }

    public override void ResetParam()
    {
        MemUtil.SafeReleaseSprite(m_ProductImage);
        foreach (var sign in Signs)
            sign.Active = false;
        foreach (var text in Texts)
            text.Value = "";
    }

    /// <summary>
    /// The picture is this row's own and not from the icon pool. The base class calls this on
    /// destruction.
    /// </summary>
    public override void AllSpriteRelease() => MemUtil.SafeReleaseSprite(m_ProductImage);

    void ShowPicture(Texture? picture)
    {
        // A load that brought no picture counts as completed too; the image then stays hidden.
        IsLoadCompleted = true;
        m_ProductImage.Node.Active = picture is not null;
        if (picture is not null)
            m_ProductImage.Sprite = new(picture, new(0f, 0f, picture.Width, picture.Height), middle);
    }
}
