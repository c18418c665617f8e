/*
 * Lets an object take an action for its queue and answer with a bool.
 */
namespace Tomoshibi;

public interface IGlimmetQueueHolder
{
    bool PushToQueue(Action action);
}
