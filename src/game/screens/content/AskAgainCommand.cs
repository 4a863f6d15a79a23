using System.Collections;
using vrk.core.commands;
using vrk.core.serverData;
using vrk.core.services;
using vrk.core.zarnServer;

namespace vantrel.content;

/// <summary>Has a service get all its data anew, once it has any. The answer comes the usual way.</summary>
/// <typeparam name="T">A service of the scene.</typeparam>
/// <param name="question">The message that asks for the data, which consists of its name.</param>
public abstract class AskAgainCommand<T>(string question) : Command
    where T : class, IAsyncData
{
    protected sealed override IEnumerator execute()
    {
        var data = Finder.FindOrThrow<T>();

        while (!data.Initialized)
        {
            yield return null;
        }

        Finder.FindOrThrow<SessionProvider>().WriteSimpleMessage(question);
    }
}
