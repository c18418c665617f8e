/*
 * Shows a character's values, type icon, attack element icon and skills, or hides the container
 * when there is nobody.
 */
namespace Tomoshibi;

/// <summary>The values of somebody in a party.</summary>
public sealed class PartyCharaStatusCtrl : CharaValuesCtrl
{
    [Wired] Node m_CharaTypePrefab = null!, m_CharaTypeEmitter = null!, m_CharaSkillAttackElementIconRoot = null!;
    [Wired] CharaStatusAccessoryCtrl[] m_CharaStatusAccessoryCtrls = null!;
    CharaSkillAttackElementIconViewCtrl? m_SkillAttackElementIconCtrl;
    CharaTypeIconCtrl? m_CharaTypeCtrl;

    public void Init(CharaVO? chara)
    {
        m_Container.Active = chara is not null;
        if (chara is null)
            return;
        ShowValues(chara);
        // The icons are made for the first character and reused after that, so a later Init does
        // not stack another copy.
        if (m_CharaTypeCtrl == null)
            m_CharaTypeCtrl = PrefabHolder.InstantiatePrefabTo<CharaTypeIconCtrl>(m_CharaTypePrefab, m_CharaTypeEmitter);
        m_CharaTypeCtrl.Init(chara);
        if (m_SkillAttackElementIconCtrl == null)
        {
            m_SkillAttackElementIconCtrl = CharaSkillAttackElementIconViewCtrl.Instance(m_CharaSkillAttackElementIconRoot);
            m_SkillAttackElementIconCtrl.Init();
        }
        m_SkillAttackElementIconCtrl.UpdateIcon(chara, false);

        var skills = chara.GetSkillIds().ToList();
        for (var i = 0; i < m_CharaStatusAccessoryCtrls.Length; i++)
        {
            // The same views serve one character after another, so each is emptied and its last id
            // reset before the new skill goes in.
            m_CharaStatusAccessoryCtrls[i].Make(null);
            m_CharaStatusAccessoryCtrls[i].ResetLastAccessorID();
            // With two skills and three views, the third view gets the default value instead of an
            // index error.
            m_CharaStatusAccessoryCtrls[i].Make(skills.ElementAtOrDefault(i));
        }
    }
}
