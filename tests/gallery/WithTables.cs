/*
 * Starts loading the tables, then asks each frame whether they are finished and calls Ready once.
 */
namespace Tomoshibi.Gallery;

/// <summary>Begins when the stand-in has sent all tables.</summary>
sealed class WithTables : Component
{
    public Action? Ready;

    protected override void Start()
    {
        ExcelMasterUtil.mfLoadInternalAll();
        ExcelMasterUtil.mfLoadAll();
    }

    protected override void Update()
    {
        if (Ready is not { } ready || !ExcelMasterUtil.mfIsLoadAllFinish())
            return;
        // Cleared first, so that a callback setting a new Ready isn't overwritten.
        Ready = null;
        ready();
    }
}
