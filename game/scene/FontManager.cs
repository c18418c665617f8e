namespace Tomoshibi;

public partial class FontManager : Component
{
}
