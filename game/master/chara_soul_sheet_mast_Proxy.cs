using Tomoshibi.Tables;

namespace Tomoshibi;

public sealed class chara_soul_sheet_mast_Proxy : SingletonProxy<chara_soul_sheet_mast_Proxy, chara_soul_sheet_mast_VOs, chara_soul_sheet_mast_VO>
{
}
