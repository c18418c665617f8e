/*
 * Wraps another line and delays what goes through it in both directions. Each message gets an
 * arrival time from its PoorWay and waits in one queue as an action, or is dropped when there is
 * no such time. The routine that Open starts runs the due actions each frame until the line ends.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>A line as it is on bad days, so that anybody can try how a fight feels then.</summary>
/// <param name="newWay">Makes the ways up and down.</param>
public sealed class PoorRoomLine(IRoomLine line, Func<PoorWay> newWay) : IRoomLine
{
    readonly PoorWay up = newWay(), down = newWay();
    readonly PriorityQueue<Action, (double Time, int Number)> onTheWay = new();
    int sent;
    bool isOpen;

    public void Open(Action<ReadOnlyMemory<byte>, bool> received, Action<string?> ended)
    {
        isOpen = true;
        SA.m_SQManager.StartRoutine(Pass());
        line.Open((message, isNews) => Carry(down, isNews, () => received(message, isNews)), cause =>
        {
            isOpen = false;
            onTheWay.Clear();
            ended(cause);
        });
    }

    public void Send(ReadOnlySpan<byte> message, bool mayGetLost)
    {
        var bytes = message.ToArray();
        Carry(up, mayGetLost, () => line.Send(bytes, mayGetLost));
    }

    public void Close() => line.Close();

    void Carry(PoorWay way, bool mayGetLost, Action arrive)
    {
        // Messages can share a time, as a PoorWay never lets one overtake another; the number then
        // keeps their order.
        if (way.GetArrival(Clock.UnscaledTime, mayGetLost) is { } time)
            onTheWay.Enqueue(arrive, (time, sent++));
    }

    IEnumerator Pass()
    {
        while (isOpen)
        {
            while (onTheWay.TryPeek(out var arrive, out var due) && due.Time <= Clock.UnscaledTime)
            {
                // Taken out before it runs, because the action may itself change the queue.
                onTheWay.Dequeue();
                arrive();
            }
            yield return null;
        }
    }
}
