namespace Tomoshibi;

public partial class HomeNewsVO
{
}
