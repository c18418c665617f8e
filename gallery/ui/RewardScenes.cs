/*
 * Gallery scene that lays out a panel for each sample reward and then opens and closes the chests
 * for as long as it is shown. Rewards only builds the canvas; the work is in the routine that Show
 * starts. It loads the tables, creates the panels, and then goes round in a loop whose steps are
 * timed by waits. The state of a chest is read back from the name of its animation.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

static class RewardScenes
{
    /// <summary>Rewards of every kind come out of their chests.</summary>
    [GalleryScene]
    static void Rewards()
    {
        var canvas = Build.Canvas();
        Build.Copy("common/backdrop", canvas);
        canvas.Add<Show>();
    }

    sealed class Show : Component
    {
        protected override void Start() => StartRoutine(Run());

        IEnumerator Run()
        {
            // Has to come first: the award below takes its id from the first row of a loaded
            // table.
            yield return LoaderScenes.LoadTables();
            RewardBase[] rewards =
            [
                new CharaRewardVO("chara", false, 3, "", "c00210", "new", 0, 0, 5, [], 0, 0),
                new CharaRewardVO("chara", false, 1, "", "c00570", "soul", 20, 1, 1, [], 0, 0),
                new AccessoryRewardVO("accessory", false, 2, "", "r00009", 1), new AccessoryRewardVO("accessory", false, 1, "", "r00103", 3),
                new ItemRewardVO("item", false, 1, "", "itm10001", "mat", 0, 9999), new ItemRewardVO("item", false, 3, "", "itm40002", "sos", 0, 1),
                new GoldCoinRewardVO("gold_coin", false, 3, "", 150), new SilverCoinRewardVO("silver_coin", false, 2, "", 30),
                new CopperCoinRewardVO("copper_coin", false, 1, "", 999999999),
                new SoulRewardVO("soul", false, 1, 40), new AwardRewardVO("award", false, 2, "", award_mast_proxy.Asset!.elements[0].award_id),
                new ExchangeTicketRewardVO("exchange_ticket", false, 1, "", 12),
            ];
            foreach (var (index, reward) in rewards.Index())
            {
                // Six to a row: index 7 is column 1 of row 1, so x = -540 + 216 = -324 and y = 180
                // - 330 = -150. The twelve rewards fill two rows.
                var panel = PrefabHolder.InstantiatePrefabTo<RewardPrefabCtrl>("common/reward",
                    Build.Place(Node, reward.reward_type, -540 + index % 6 * 216, 180 - index / 6 * 330, 200, 240));
                // The panel is asked to open only when Init calls back. The variable belongs to
                // one turn of the loop, so each callback opens its own panel.
                panel.Init(reward, index, _ => panel.OpenRq(null), 128f);
            }
            // One round takes about 4.5 seconds: 2.5 at rest, 1 for the opening and 1 with the
            // chest hidden.
            while (true)
            {
                yield return Wait.Seconds(2.5f);
                // The opening animation has the same name with "open" for "pose", so chests of
                // different kinds need no table here. It plays once; a name without "pose" would
                // just start again.
                foreach (var box in Node.GetAll<Skeleton>())
                    box.Play(0, box.AnimationName.Replace("pose", "open", StringComparison.Ordinal), false);
                yield return Wait.Seconds(1f);
                foreach (var panel in Node.GetAll<RewardPrefabCtrl>())
                    panel.SetBoxVisible(false);
                yield return Wait.Seconds(1f);
                foreach (var panel in Node.GetAll<RewardPrefabCtrl>())
                {
                    // The chest is shown again first, then its name is turned back from "open" to
                    // "pose" and looped, which readies it for the next round.
                    panel.SetBoxVisible(true);
                    var box = panel.GetInChildren<Skeleton>()!;
                    box.Play(0, box.AnimationName.Replace("open", "pose", StringComparison.Ordinal), true);
                }
            }
        }
    }
}
