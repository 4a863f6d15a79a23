namespace vantrel.commands;

/// <summary>A command that can be asked to end. It does so by itself, and its status tells whether it was cancelled.</summary>
public interface ICancellable
{
    void RequestCancel();
}
