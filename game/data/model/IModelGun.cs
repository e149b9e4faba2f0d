/*
 * Gives a gun one read-only flag without a default, so each implementer must answer it.
 */
namespace Halvemont.MobileGameBrivor.Model;

public interface IModelGun
{
    bool EjectionShell { get; }
}
