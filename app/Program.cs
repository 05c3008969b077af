/*
 * Runs the whole collection and returns its result as exit code.
 */
using Tessarine.App;

return SessionProgram.Run(Collection.Program());
