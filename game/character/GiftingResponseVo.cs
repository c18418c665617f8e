namespace Tomoshibi;

public partial class GiftingResponseVo
{
}
