namespace Halvex.Engine;

public static class Entities
{
    extension<T>(T? reference) where T : class
    {
        /// Really null when the thing was destroyed, for "?.", "??", patterns and interface-typed references.
        public T? Live => reference is Entity { IsDestroyed: true } ? null : reference;
    }

    /// Copying an entity copies its whole object, and answers with the entity's twin in that copy.
    extension<T>(T original) where T : Entity
    {
        public T Copy() => Copier.Copy(original, null, null, null);

        /// The copy keeps the local pose under its new parent.
        public T Copy(Transform? parent) => Copier.Copy(original, parent, null, null);

        public T Copy(Vector3 position, Quaternion rotation, Transform? parent = null) =>
            Copier.Copy(original, parent, position, rotation);
    }
}
