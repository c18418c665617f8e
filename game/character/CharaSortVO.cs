namespace Tomoshibi;

public partial class CharaSortVO
{
}
