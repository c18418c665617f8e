/*
 * Holds the contents that a list row can turn into and shows one of them at a time. One
 * SetParameterContent picks a detail by its kind, clears it and fills it for a product; the other
 * shows the way to the chances. Callbacks and notes are passed on to the contents, which keep them
 * while the row is used again.
 */
using static Tomoshibi.GachaCharaContentCtrl;

namespace Tomoshibi;

/// <summary>A row that can be each kind of thing.</summary>
public sealed class GachaInfoContentParentCtrl : Component
{
    const float CONTENT_WIDTH = 1071.6f;

    [Wired] Node m_RectTransform = null!;
    [Wired] GachaCharaContentCtrl m_CharacterInfoContent = null!;
    [Wired] GachaSkillContentCtrl m_SkillInfoContent = null!;
    [Wired] GachaEquipContentCtrl m_EquipInfoContent = null!;
    [Wired] GachaRateContentCtrl m_ProbabilityInfoContent = null!;

    /// <summary>
    /// Indexed by the number of ContentType, so the order must stay Chara, Skill, Equip.
    /// </summary>
    BaseGachaInfoContent[] Details => [m_CharacterInfoContent, m_SkillInfoContent, m_EquipInfoContent];

    public void SetParameterContent(ContentType kind, string productId, float height)
    {
        SetAllNotActiveObjects();
        m_RectTransform.SizeDelta = new(CONTENT_WIDTH, height);
        var content = Details[(int)kind];
        content.Node.Active = true;
        // Cleared before Init, because Init returns early when a table row is missing and the last
        // product's texts would remain.
        content.ResetParam();
        content.Init(productId);
    }

    /// <summary>The last row.</summary>
    public void SetParameterContent(float height, Action? openChances)
    {
        SetAllNotActiveObjects();
        m_RectTransform.SizeDelta = new(CONTENT_WIDTH, height);
        m_ProbabilityInfoContent.Init(openChances);
        m_ProbabilityInfoContent.Node.Active = true;
    }

    public void SetLvMaxNote(string note) => Array.ForEach(Details, content => content.SetLvMaxNote(note));
    public void SetVoiceButtonCallback(Action<string, Action> callback) => m_CharacterInfoContent.SetVoiceButtonCallback(callback);
    public void SetOnResonanceButtonCallback(Action<List<accessory_resonance_mast_VO>> callback) => m_EquipInfoContent.SetOnResonanceButtonCallback(callback);
    public void ResetContentParam() => Array.ForEach(Details, static content => content.ResetParam());

    public void ResetIcon()
    {
        // These two hold icons from the pool. The character's picture is loaded separately and is
        // left alone here.
        m_SkillInfoContent.AllSpriteRelease();
        m_EquipInfoContent.AllSpriteRelease();
    }

    public void SetAllNotActiveObjects() =>
        m_CharacterInfoContent.Node.Active = m_SkillInfoContent.Node.Active = m_EquipInfoContent.Node.Active = m_ProbabilityInfoContent.Node.Active = false;
}
