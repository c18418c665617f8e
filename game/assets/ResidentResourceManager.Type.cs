/*
 * Numbers, by their order, the kinds of template that LoadAll tells apart in a table row.
 */
namespace Tomoshibi;

public partial class ResidentResourceManager
{
    public enum Type { Invalid, BattleEffect, BattleUI, AdventureUI }
}
