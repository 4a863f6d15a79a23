namespace vrk.core.input.contexts;

public interface IInputActionExecutor
{
    /// <summary>Does all that belongs to a named input; nothing if there is nothing.</summary>
    void ExecuteInput(string inputId);
}
