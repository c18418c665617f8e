namespace Tomoshibi;

public partial class MemberRecordVO
{
}
