/*
 * Finds a login bonus row by sheet_id, the key from KeyOf, or null.
 */
namespace Tomoshibi;

sealed class login_bonus_mast_Proxy : StaticProxy<login_bonus_mast_Proxy, login_bonus_mast_VOs, login_bonus_mast_VO>
{
    protected override string KeyOf(login_bonus_mast_VO row) => row.sheet_id;

    public static login_bonus_mast_VO? GetFromSheetId(string sheet_id) => Find(sheet_id);
}
