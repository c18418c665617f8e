/*
 * Collects the rows whose dificality equals the given number exactly; there is no fallback to a
 * near one.
 */
namespace Tomoshibi;

public sealed class recommended_force_mast_Proxy : StaticProxy<recommended_force_mast_Proxy, recommended_force_mast_VOs, recommended_force_mast_VO>
{
    public static List<recommended_force_mast_VO> GetRecommendedForceMasterFromDificality(int a_dificality) =>
        FindAll(a_dificality, static (row, dificality) => row.dificality == dificality);
}
