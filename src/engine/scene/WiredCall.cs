using System.Reflection;

namespace vrk.engine.scene;

/// <summary>
/// A call that a content file attached to an event: a public method of a component, with no argument, one fixed argument
/// or the values that the event passes on.
/// </summary>
public sealed class WiredCall
{
    private readonly MethodInvoker invoker;
    private readonly int parameters;

    /// <param name="target">The component or scene object.</param>
    /// <param name="method">Takes as many arguments as the call gives it.</param>
    /// <param name="passesValues">Whether the method gets the event's own values.</param>
    /// <param name="argument">The fixed argument of a method with one parameter that does not get the event's values.</param>
    public WiredCall(EngineObject target, MethodInfo method, bool passesValues = false, object? argument = null)
    {
        Target = target;
        Method = method;
        PassesValues = passesValues;
        Argument = argument;
        invoker = MethodInvoker.Create(method);
        parameters = method.GetParameters().Length;
    }

    private WiredCall(WiredCall original, EngineObject target, object? argument)
    {
        Target = target;
        Method = original.Method;
        PassesValues = original.PassesValues;
        Argument = argument;
        invoker = original.invoker;
        parameters = original.parameters;
    }

    public EngineObject Target { get; }

    public MethodInfo Method { get; }

    public bool PassesValues { get; }

    public object? Argument { get; }

    /// <summary>The call as the copy has it: to the counterpart of its target, with that of its argument.</summary>
    internal WiredCall ForCopy()
    {
        var target = Target.Twin ?? Target;
        var argument = (Argument as EngineObject)?.Twin ?? Argument;
        return target == Target && argument == Argument ? this : new WiredCall(this, target, argument);
    }

    internal void Run(object? first, object? second)
    {
        if (!Target.Exists())
        {
            return;
        }

        try
        {
            switch (parameters)
            {
                case 0:
                    invoker.Invoke(Target);
                    break;
                case 1:
                    invoker.Invoke(Target, PassesValues ? first : Argument);
                    break;
                default:
                    invoker.Invoke(Target, first, second);
                    break;
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure, Target);
        }
    }
}
