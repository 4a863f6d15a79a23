using vrk.core.application;
using vrk.core.services;

namespace vantrel.options;

public sealed class QuitApplicationButton : Component
{
    public void QuitGame()
    {
        Log.Info("Quitting Game");
        Finder.FindOrThrow<ExitApplicationControl>().RequestQuit();
    }
}
