namespace Tomoshibi;

/// <summary>What the waiting screens have in common: one of their lantern-bearers, and the band that he walks on.</summary>
static class LoadingCharas
{
    public static void Pick(Node[] characters)
    {
        foreach (var character in characters)
            character.Active = false;
        if (characters.Length > 0)
            characters[Dice.Range(0, characters.Length)].Active = true;
    }

    public static void FitToLongScreen(Node band)
    {
        if (!SVO.IsIphoneX())
            return;
        band.OffsetMax = band.OffsetMax with { X = CommonCanvasCtrl.IPHONEX_OFFSET_MAX.X };
        band.OffsetMin = band.OffsetMin with { X = CommonCanvasCtrl.IPHONEX_OFFSET_MIN.X };
        band.SetLocalPositionY(band.LocalPosition.Y + CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y);
        band.SetSizeDeltaHeight(band.SizeDelta.Y - CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y);
    }
}
