namespace Tomoshibi;

/// <summary>Takes a picture of whoever runs past.</summary>
public class BattlePvpGimmickCamera : BattleGimmick
{
    public void OnCapture() { }
}
