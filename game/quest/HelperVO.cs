namespace Tomoshibi;

public partial class HelperVO
{
    public CharaVO? m_HelperChara;
}
