/*
 * Receives events; unlike a vote listener it cannot veto, since OnEvent returns nothing.
 */
namespace Ostrel.Core.Events;

public interface IEventListener
{
    void OnEvent(IEvent e);
}
