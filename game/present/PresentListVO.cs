namespace Tomoshibi;

public partial class PresentListVO
{
}
