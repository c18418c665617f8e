/*
 * Holds a limit-over check's answer, kept on the accessory asked about.
 */
namespace Tomoshibi;

[Answered]
public partial class AccessoryLimitOverCheckVO
{
    public int limit_over;
    public int max_limit_over;
}
