/*
 * Measures frame rate and managed memory each frame and writes one of three texts, chosen by
 * m_Mode. Opening and toggling both step the mode, and CloseRq sets it back to NON. Frames are
 * counted over two spans, one second and ten, which Count keeps in separate fields.
 */
namespace Tomoshibi;

/// <summary>Pictures a second and memory, in the corner of the screen.</summary>
public sealed class FPSMemoryCtrl : DebugPanel
{
    /// <summary>
    /// OpenCloseRq steps through these in order and wraps after SYSTEM_INFO, so that one must stay
    /// last and NON first.
    /// </summary>
    enum MODE { NON, FPS, FPS_AND_MEM, SYSTEM_INFO }

    const float AllocationPause = 0.3f, Second = 1f, LongWhile = 10f;

    [Wired] Text m_Text = null!;

    MODE m_Mode;
    /// <summary>
    /// The far past in lastAllocSet makes the first Update take a memory sample at once.
    /// </summary>
    float lastCollect, delta, lastAllocSet = -9999f, secDeltaTime, minDeltaTime;
    int lastCollectNum, secFrameCount, minFrameCount, secAveFrameCount, minAveFrameCount;
    long allocRate, lastAllocMemory, peakManagedAlloc;

    protected override void Awake()
    {
        SA.m_FPSMemoryCtrl = this;
        base.Awake();
    }

    /// <summary>
    /// Opening an open panel moves it on: from NON, the fourth call hides it again.
    /// </summary>
    public override void OpenRq() => OpenCloseRq();
    public override void Toggle() => OpenCloseRq();

    /// <summary>Shows more each time, then nothing.</summary>
    public void OpenCloseRq()
    {
        m_Mode = m_Mode == MODE.SYSTEM_INFO ? MODE.NON : m_Mode + 1;
        Node.Active = m_Mode != MODE.NON;
    }

    public override void CloseRq()
    {
        m_Mode = MODE.NON;
        Node.Active = false;
    }

    protected override void Update()
    {
        var (now, allocManagedMem) = (Clock.Time, GC.GetTotalMemory(false));
        // Older generations' collections raise this count too, so delta is the time between the
        // last two noticed collections of any kind.
        if (GC.CollectionCount(0) != lastCollectNum)
            (lastCollectNum, delta, lastCollect) = (GC.CollectionCount(0), now - lastCollect, now);
        peakManagedAlloc = Math.Max(peakManagedAlloc, allocManagedMem);
        if (now - lastAllocSet > AllocationPause)
        {
            // Growth since the last sample, not per second. If a collection has made the heap
            // smaller, the former figure stays.
            allocRate = allocManagedMem >= lastAllocMemory ? allocManagedMem - lastAllocMemory : allocRate;
            (lastAllocMemory, lastAllocSet) = (allocManagedMem, now);
        }
        Count(ref secDeltaTime, ref secFrameCount, ref secAveFrameCount, Second);
        Count(ref minDeltaTime, ref minFrameCount, ref minAveFrameCount, LongWhile);
        m_Text.Value = m_Mode switch
        {
            MODE.FPS => $"{secAveFrameCount} fps ({minAveFrameCount / LongWhile:0.0})",
            MODE.FPS_AND_MEM =>
                $"{secAveFrameCount} fps ({minAveFrameCount / LongWhile:0.0})\n{allocManagedMem >> 20} MB, most {peakManagedAlloc >> 20} MB\n{allocRate >> 10} kB in {AllocationPause} s\ncollected every {delta:0.0} s",
            _ => $"{Environment.OSVersion}\n{Environment.ProcessorCount} cores\n{Environment.WorkingSet >> 20} MB in use",
        };
    }

    /// <summary>
    /// Adds up frames until the span is full, then publishes the count and starts from zero; shown
    /// holds still in between. 600 frames in the ten seconds are displayed as 60.0.
    /// </summary>
    static void Count(ref float time, ref int frames, ref int shown, float span)
    {
        time += Clock.UnscaledDelta;
        frames++;
        if (time < span)
            return;
        (shown, time, frames) = (frames, 0f, 0);
    }
}
