/*
 * Holds a player's data; a tutorial category is finished only at exactly 99, and a missing one
 * reads as 0.
 */
namespace Tomoshibi;

public partial class UserDataVO
{
    public string user_name = "";
    public AccountBanVO? accountBanVo;
    public List<AppearanceCharaVO>? appearanceCharaVoList;
    /// <summary>By category.</summary>
    public Dictionary<int, int> tutorial_progress = [];

    public bool IsFinishedTutorial(int category) => tutorial_progress.GetValueOrDefault(category) == 99;
}
