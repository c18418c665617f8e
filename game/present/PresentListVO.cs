/*
 * Carries presents with a count that may exceed their number.
 */
namespace Tomoshibi;

public sealed class PresentListVO
{
    public int total_count { get; set; }
    public List<PresentVO> presents { get; set; } = [];
}
