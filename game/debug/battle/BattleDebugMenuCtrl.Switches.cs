/*
 * Click handlers with empty bodies, from which the other half of the class builds its buttons. On
 * waking it looks through the public methods declared here by reflection and makes a button for
 * each whose name begins with "OnCli". Adding, removing or renaming such a method therefore
 * changes the panel itself, and the parameters differ because a generic runner calls the methods.
 */
namespace Tomoshibi;

/// <summary>The panel's buttons. They are there, but nobody has settled yet what each leads through: every switch keeps its value.</summary>
public sealed partial class BattleDebugMenuCtrl
{
    /// <summary>
    /// Nothing follows "BattleDebug" in this name, so the button's label is just "·".
    /// </summary>
    public void OnClickBattleDebug() { }
    /// <summary>
    /// Labelled "·SuperMode": the text up to and including "ck" is cut off, then "BattleDebug"
    /// becomes "·".
    /// </summary>
    public void OnClickBattleDebugSuperMode(Image button) { }
    public void OnClickBattleDebugSlashNoStop(Image button) { }
    public void OnClickBattleDebugEnemyAi(Text label) { }
    public void OnClickBattleDebugFriendAi(Text label) { }
    public void OnClickBattleDebugInvalid(Text label) { }
    public void OnClickBattleDebugGaugeMax(Image button) { }
    public void OnClickBattleDebugChargeLock(Image button) { }
    public void OnClickBattleDebugJustLock(Image button) { }
    public void OnClickBattleDebugDALock(Image button) { }
    public void OnClickBattleDebugNoHoming(Image button) { }
    public void OnClickBattleDebugNoReturn(Image button) { }
    public void OnClickBattleDebugHoming(Image button) { }
    public void OnClickBattleDebugResetPlayerHpOne(Image button) { }
    public void OnClickBattleDebugResetPlayerHp(Image button) { }
    public void OnClickBattleDebugCameraVib(Text label) { }
    public void OnClickBattleDebugCharaVib(Text label) { }
    public void OnClickBattleDebugAnimeSpeed(Text label) { }
    public void OnClickBattleDebugAddEnemy(Image button) { }
    public void OnClickBattleDebugAddEnemy2(Image button) { }
    public void OnClickBattleDebugAddFriend(Image button) { }
    public void OnClickBattleDebugEnableMap(Image button) { }
    public void OnClickBattleDebugGizmo_Attack(Image button) { }
    public void OnClickBattleDebugGizmo_DamageBody(Image button) { }
    public void OnClickBattleDebugGizmo_CollisionBody(Image button) { }
    public void OnClickBattleDebugGizmo_Ai(Image button) { }
    public void OnClickBattleDebugGizmo_Target(Image button) { }
    public void OnClickBattleDebugGizmo(Image button, GIZMO_TYPE shape) { }
    /// <summary>
    /// Has no "BattleDebug" in its name, so the label is plainly "TimeFast".
    /// </summary>
    public void OnClickTimeFast(Text label) { }
    public void OnClickTimeRevert(Text label) { }
    public void OnClickTimeSlow(Text label) { }
    public void OnClickBattleDebugCriticalRate(Image button) { }
    public void OnClickBattleDebugMotionRandomRate(Image button) { }
    public void OnClickBattleDebugFatalRate(Image button) { }
    public void OnClickBattleDebugLuckyHitRate(Image button) { }
    public void OnClickBattleDebugWaveRandomRate(Image button) { }
    public void OnClickBattleDebugPvPItemRandom(Image button) { }
    public void OnClickBattleDebugGetPvPItem() { }
    public void OnClickBattleDebugPvPCoinMenu(Image button) { }
    /// <summary>
    /// The spelling "OnClilck" still begins with "OnCli" and contains "ck", so this gets a button
    /// too, labelled "·DamageSize".
    /// </summary>
    public void OnClilckBattleDebugDamageSize(Text label) { }
    public void OnClilckBattleDebugCaptureView() { }
    public void OnClilckAddGUIOffset(Vector3 offset) { }
    public void OnClickBattleDebugField(Text label) { }
    /// <summary>
    /// Gets no button, as its name doesn't begin with "OnCli".
    /// </summary>
    public void OnAttackHit(BattleCharacterBase target, BattleDamageUtili.DamageResult result) { }
}
