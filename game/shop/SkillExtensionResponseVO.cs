namespace Tomoshibi;

public partial class SkillExtensionResponseVO
{
}
