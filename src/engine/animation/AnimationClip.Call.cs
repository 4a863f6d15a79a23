using System.Reflection;

namespace vrk.engine.animation;

public partial class AnimationClip
{
    /// <summary>
    /// A call of a method, public or not, on every component of the player's object that has it. One that no component has
    /// is logged once.
    /// </summary>
    public sealed class Call
    {
        private readonly Dictionary<Type, (MethodInvoker? Invoker, object? Argument)> receivers = [];
        private bool reported;

        /// <summary>When, in seconds from the beginning of the clip.</summary>
        [Authored]
        public float At { get; set; }

        [Authored]
        public string Method { get; set; } = "";

        /// <summary>What a method with one parameter gets: a text, a number, an asset's name. Without it the method takes nothing.</summary>
        [Authored]
        public string? Argument { get; set; }

        internal void Make(SceneObject owner)
        {
            var received = false;

            // A copy, since the call may add and remove some.
            foreach (var component in owner.Components.ToArray())
            {
                received |= component.Exists() && make(component);
            }

            if (!received && !reported)
            {
                reported = true;
                Log.Warning("A call of a clip reaches nobody. " + FindFault(owner), owner);
            }
        }

        /// <returns>Null if a component has the method.</returns>
        internal string? FindFault(SceneObject owner) =>
            owner.Components.Exists(component => find(component.GetType()).Invoker is not null) ? null
            : $"No component of {owner.Name} has a method {Method} that takes {(Argument is null ? "nothing" : $"\"{Argument}\"")}.";

        private bool make(Component component)
        {
            var type = component.GetType();

            if (!receivers.TryGetValue(type, out var receiver))
            {
                receivers[type] = receiver = find(type);
            }

            if (receiver.Invoker is null)
            {
                return false;
            }

            try
            {
                if (Argument is null)
                {
                    receiver.Invoker.Invoke(component);
                }
                else
                {
                    receiver.Invoker.Invoke(component, receiver.Argument);
                }
            }
            catch (Exception failure)
            {
                Log.Exception(failure, component);
            }

            return true;
        }

        private (MethodInvoker? Invoker, object? Argument) find(Type type)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

            // Private methods of base classes are only found there.
            for (var declaring = type; declaring != typeof(EngineObject); declaring = declaring.BaseType!)
            {
                foreach (var method in declaring.GetMethods(own))
                {
                    object? argument = null;

                    if (method.Name == Method && !method.IsGenericMethodDefinition && takes(method.GetParameters(), out argument))
                    {
                        return (MethodInvoker.Create(method), argument);
                    }
                }
            }

            return default;
        }

        private bool takes(ParameterInfo[] parameters, out object? argument)
        {
            argument = null;
            return Argument is null ? parameters.Length == 0
                : parameters.Length == 1 && StepKeys.TryRead(parameters[0].ParameterType, Argument, out argument);
        }
    }
}
