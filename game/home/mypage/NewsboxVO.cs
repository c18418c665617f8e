namespace Tomoshibi;

public partial class NewsboxVO
{
}
