/*
 * Passes the login bonus table's load, load state and sheet lookup on to login_bonus_mast_Proxy;
 * these members keep no rows or state of their own.
 */
using Tomoshibi.Tables;

namespace Tomoshibi;

public static partial class MemberProxy
{
    public static login_bonus_mast_VOs? m_login_bonus_mast_VOs => login_bonus_mast_Proxy.Asset;

    public static void mfLoadAsync() => login_bonus_mast_Proxy.mfLoadAsync();
    public static bool mfIsLoadFinish() => login_bonus_mast_Proxy.mfIsLoadFinish();

    /// <summary>The first row of the sheet, or null.</summary>
    static login_bonus_mast_VO? GetLoginBonusMaster(string sheet_id) => login_bonus_mast_Proxy.GetFromSheetId(sheet_id);
}
