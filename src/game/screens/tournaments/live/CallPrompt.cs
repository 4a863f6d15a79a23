using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.ui.prompts;

namespace vantrel.tournaments.live;

/// <summary>Tells the player that others wait for them.</summary>
/// <param name="data">Who they are.</param>
/// <param name="way">Leads there from any screen.</param>
public abstract class CallPrompt(DataComposition data, IEnumerator way) : IPrefabPrompt, IPromptWithData
{
    public DataComposition PromptData => data;

    public bool Resolved { get; set; }

    /// <summary>Leads there once the player wants to and is free.</summary>
    public Command ReadyCommand { get; } = new LeaveForCall().ThenMaybe(way).AsCommand();

    /// <summary>Whether the player wanted to go there, and stayed all the same.</summary>
    public bool HasStayed => ReadyCommand is { Completed: true } and IFailable { Status.Failed: true };

    /// <summary>Each screen can have a template of its own.</summary>
    public IEnumerable<string> PrefabLookupTags { get; } = [$"{VtrScenesUtil.GetCurrentVtrScene()}"];

    /// <summary>The player wants to go there, unless they are about to leave for another call.</summary>
    public void Accept()
    {
        if (!ReadyCommand.Started && !CommandRegistry.IsRunning<LeaveForCall>())
        {
            CommandUtil.Execute(ReadyCommand);
            Resolved = true;
        }
    }
}
