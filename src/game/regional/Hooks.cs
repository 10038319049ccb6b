namespace Brinefang;

// Hooks: regional rules reach the bodies of core operations as parameters of these types.
public delegate bool BoolVoid();
public delegate bool BoolString(string text);
public delegate bool BoolVector3(Vector3 position);
public delegate bool BoolSharkType(SharkType sharkType);
public delegate bool BoolSharkProgress(SharkProgress progress);
public delegate SharkType SharkTypeVoid();
public delegate int IntVoid();
public delegate int IntIntsInts(int[] a, int[] b);
public delegate void VoidRefStringRefString(ref string a, ref string b);
