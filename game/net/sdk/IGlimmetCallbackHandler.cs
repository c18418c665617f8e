/*
 * Lets an object take a report as a single string message.
 */
namespace Tomoshibi;

public interface IGlimmetCallbackHandler
{
    void Callback(string message);
}
