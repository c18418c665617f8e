namespace Tomoshibi;

/// <summary>The elements with which somebody attacks: his great skill, his own, the learned one, and his plain blows.</summary>
public sealed class CharaSkillAttackElementIconViewCtrl : Component
{
    public static CharaSkillAttackElementIconViewCtrl Instance(Node parent) => new Node("AttackElements", parent).Add<CharaSkillAttackElementIconViewCtrl>();

    public void Init() => _ = Node;
    public void UpdateIcon(CharaVO charaVO, bool isHelper) => Node.Active = !isHelper;
}
